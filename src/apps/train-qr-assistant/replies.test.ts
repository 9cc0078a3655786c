/*
 * Pins which reply field decides: `success` outranks `returnCode` wherever it is present, and a
 * reply with neither is refused.
 */
import { expect, it } from 'vitest'
import type { Envelope } from '@/api/client'
import { bySuccess } from './replies'

it.each<[Envelope, boolean]>([
  [{ success: true }, true],
  [{ success: 1, returnCode: '0' }, true],
  [{ returnCode: 200 }, true],
  [{ success: false, returnCode: '200' }, false],
  [{ returnCode: '500' }, false],
  [{}, false]
])('tells of %j whether it is a success: %s', (data, isSuccess) => {
  // The HTTP status is 200 in each case, so only the body decides.
  expect(bySuccess.accepted({ statusCode: 200, data, header: {} })).toBe(isSuccess)
})
