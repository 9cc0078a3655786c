/*
 * Fixes which text counts as a device code: the last "id=" wins, even within "uid=", case matters,
 * and an empty code differs from false.
 */
import { expect, test } from 'vitest'
import { strUrl } from './strUrl'

test.each([
  ['https://m.quorro.example/d?id=1&id=AB12', 'AB12'],
  ['https://m.quorro.example/d?uid=7', '7'],
  ['https://m.quorro.example/d/AB12?from=scan', 'AB12'],
  ['https://m.quorro.example/d/', ''],
  ['https://equip.example/e?pqcode=P1&v=2', 'P1&v=2'],
  ['https://equip.example/e?PQCODE=P1', false],
  ['https://QUORRO.example/d/AB12', false],
  ['6901234567892', false]
])('the code in %s is %s', (text, code) => {
  expect(strUrl(text)).toBe(code)
})
