/*
 * Checks the grouping of digits, including a seven-digit number, whose empty third group leaves a
 * trailing space.
 */
import { expect, it } from 'vitest'
import { phoneText } from './phoneText'

it.each([['13971520400', '139 7152 0400'], [13971520400, '139 7152 0400'], ['0278712', '027 8712 '], ['', undefined], [null, undefined]])('%s is shown as %s', (phone, text) => {
  expect(phoneText(phone)).toBe(text)
})
