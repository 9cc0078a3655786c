import { expect, test } from 'vitest'
import { enciphered } from './cipher'
import { inOrder } from './session'

test('a password goes out as the service deciphers it', () => {
  expect(enciphered('Abc123!x', 'ABCDEFGHIJKLMNOPQRSTUVWX')).toBe('UJ19FJ9X9KHy+vJm37LdiQ==')
})

test('the warehouse that signed in last is offered first', () => {
  const [a, b, c, gone] = ['A', 'B', 'C', 'D'].map(name => ({ id: name, code: name, name })) as [never, never, never, never]
  expect(inOrder([a, b, c])).toEqual([a, b, c])
  expect(inOrder([a, b, c], b)).toEqual([b, a, c])
  expect(inOrder([a, b], gone)).toEqual([gone, a, b])
})
