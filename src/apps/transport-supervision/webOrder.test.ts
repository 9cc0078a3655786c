/*
 * Checks that the login goes only to addresses on the origin of `services`, and that a text which
 * isn't a web address opens nothing.
 */
import { expect, it } from 'vitest'
import { withLogin } from './webOrder'

const services = 'https://services.example/Norvelapp'

it.each([
  ['the operator\'s own host, with the login', 'https://services.example/order?id=5#top', 'https://services.example/order?id=5&wftoken=login+1#top'],
  ['another host, without it', 'https://elsewhere.example/order', 'https://elsewhere.example/order'],
  ['a host that only begins with the same text', 'https://services.example.net/order', 'https://services.example.net/order'],
  ['nothing, for a script', 'javascript:alert(1)', undefined]
])('opens %s', (_, address, opened) => {
  // The space of "login 1" is encoded as "+", and the parameter lands before "#top".
  expect(withLogin(address, 'login 1', services)).toBe(opened)
})
