import { expect, it, vi } from 'vitest'
import { dial } from './phone'

it.each([
  ['+86 138-1392 6058', '+86138-13926058'],
  ['0271-5550160,2', '0271-5550160,2'],
  ['**21*13813926058#', '2113813926058'],
  [13813926058, '13813926058']
])('%s is dialled as %s', (text, number) => {
  const phone = { dial: vi.fn() }
  window.host = phone
  dial(text)
  expect(phone.dial).toHaveBeenCalledWith(number)
})
