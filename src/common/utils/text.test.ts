import { expect, it } from 'vitest'
import { cutText } from './text'

it('cuts no emoji in half', () => {
  expect([cutText('好的😀', 3), cutText('好的😀', 4), cutText('好的', 1), cutText('好的\ud83d')]).toEqual(['好的', '好的😀', '好', '好的'])
})
