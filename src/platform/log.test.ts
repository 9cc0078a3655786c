/*
 * Checks that masking removes secrets but keeps the text around them, in records, JSON, addresses
 * and errors. Values registered with `maskInLog` stay registered for the tests that follow.
 */
import { expect, it } from 'vitest'
import { maskInLog, masked } from './log'

/**
 * The quotes inside the token get escaped in JSON, so masking must not stop at the first quote
 * character.
 */
const launch = { token: 'abc "123"', environment: 'test' }
const nested = JSON.stringify({ board: JSON.stringify(launch), environment: 'test' })

it.each([
  ['a JSON text', JSON.stringify(launch)],
  ['a JSON text within another', nested],
  ['an encoded JSON text', encodeURIComponent(JSON.stringify(launch))],
  ['an encoded JSON text within another', encodeURIComponent(nested)],
  ['a text cut short', '{"environment":"test","token":"abc 123'],
  ['a text that is not JSON', "{environment: test, token: 'abc 123'}"],
  ['an address', '/getInfo?appPath=test&token=abc-123#part'],
  ['an encoded address', encodeURIComponent('/getInfo?appPath=test&token=abc123')],
  ['a header record', { Authorization: 'Bearer abc 123', system: 'test' }],
  ['passwords in a body', { data: { oldPassword: 'abc', newPassword: '123', password: 'abc123', user: 'test' } }],
  ['an upload key', { inspToke: 'abc123', user: 'test' }],
  ['an error', new Error('no test with "token":"abc 123"')]
])('masks only the secrets in %s', (_, value) => {
  const line = JSON.stringify(masked(value))
  // Either half of a token counts as a leak, while 'test' must survive, so blanking the whole
  // value would fail too.
  expect(line).not.toMatch(/abc|123/)
  expect(line).toContain('test')
})

it('masks a long text quickly', () => {
  const start = performance.now()
  // Contains a secret's name but no `:` or `=`, so the patterns search the long run without a
  // match.
  masked(`Toke${'A'.repeat(300_000)}`)
  expect(performance.now() - start).toBeLessThan(1000)
})

it('masks a known token everywhere', () => {
  maskInLog('s3cret/key')
  // 'get-token' stays because no value follows it; the registered value is also found in its
  // URL-encoded form.
  expect(masked(['get-token', 's3cret/key', { reply: 'for s3cret%2Fkey' }])).toEqual(['get-token', '***', { reply: 'for ***' }])
})

it('keeps a message that only mentions tokens', () => {
  expect(masked('Unexpected token, no password given')).toBe('Unexpected token, no password given')
})
