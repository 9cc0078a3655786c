/*
 * Checks that blanks and a trailing comma don't yield empty addresses.
 */
import { expect, it } from 'vitest'
import { attachmentsOf } from './problems'

it.each([
  [null, []],
  [' ', []],
  ['/1.jpg, /2.mp4,', ['/1.jpg', '/2.mp4']]
])('reads the addresses in %j', (picUrl, urls) => {
  expect(attachmentsOf({ picUrl })).toEqual(urls)
})
