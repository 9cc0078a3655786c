/*
 * Checks the order that `sectionsOf` gets from object keys: '2' comes before '10', and 'other'
 * comes last although it was passed first.
 */
import { expect, it } from 'vitest'
import { sectionsOf } from './siteProblems'

it('sorts numbered categories first, and keeps the later of two with the same value', () => {
  const category = (dictValue: string, dictLabel: string) => ({ dictValue, dictLabel })
  const sections = sectionsOf([category('other', '其他'), category('10', '现场'), category('2', '用电'), category('2', '用电作业')])
  expect(sections.map(({ dictLabel }) => dictLabel)).toEqual(['用电作业', '现场', '其他'])
})
