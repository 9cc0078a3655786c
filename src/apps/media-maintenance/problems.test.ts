/*
 * Checks that situations are found by category and item together, and that an unknown or empty
 * value gives an empty list.
 */
import { expect, it } from 'vitest'
import { situationsOf, type Category, type Problem } from './problems'

const category = (dictValue: string, ...children: Category[]): Category => ({ dictLabel: dictValue, dictValue, children })
/**
 * Item 11 is in both categories but has children only in the first, so a search by item alone
 * would be noticed.
 */
const tree = [category('1', category('11', category('111'), category('112')), category('12', category('121'))), category('2', category('11'))]

it.each([
  ['1', '11', ['111', '112']],
  // Item values are only unique within a category.
  ['2', '11', []],
  ['3', '11', []],
  ['1', '', []]
])('offers the situations of category %s and item %s', (evaluationCategoryValue, evaluationCategoryItemValue, values) => {
  const problem = { evaluationCategoryValue, evaluationCategoryItemValue } as Problem
  expect(situationsOf(tree, problem).map(({ dictValue }) => dictValue)).toEqual(values)
})
