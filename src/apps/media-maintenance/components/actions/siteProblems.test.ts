import { expect, it } from 'vitest'
import { sectionsOf } from './siteProblems'

it('numbered categories come first, in order; of two with the same value the later counts', () => {
  const category = (dictValue: string, dictLabel: string) => ({ dictValue, dictLabel })
  const sections = sectionsOf([category('other', '其他'), category('10', '现场'), category('2', '用电'), category('2', '用电作业')])
  expect(sections.map(({ dictLabel }) => dictLabel)).toEqual(['用电作业', '现场', '其他'])
})
