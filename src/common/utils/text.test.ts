/*
 * Checks that texts are cut and read by whole characters, even those with a length of 2.
 */
import { expect, it } from 'vitest'
import { cutText, firstCharacter } from './text'

it('never cuts an emoji in half', () => {
  // At length 3 only the first half of the emoji remains, and it is dropped too.
  expect([cutText('好的😀', 3), cutText('好的😀', 4), cutText('好的', 1), cutText('好的\ud83d')]).toEqual(['好的', '好的😀', '好', '好的'])
})

it('returns the first character of a name, also a rare one', () => {
  expect(['林安', '𠮷安', '', null].map(firstCharacter)).toEqual(['林', '𠮷', '', ''])
})
