import type { Category } from '../../problems'

/** A safety problem that the site guard (防护员) found, as it is sent. */
export interface SiteProblem {
  evaluationCategoryLable: string
  evaluationCategoryValue: string
  evaluationCategoryItemLable: string
  evaluationCategoryItemValue: string
  remark: string
  url: string[]
}

/** Removes duplicate categories, keeping the later one. Object keys put numbered categories first, in ascending order. */
export const sectionsOf = (categories: readonly Category[]): Category[] =>
  Object.values(Object.fromEntries(categories.map(category => [category.dictValue, category])))

export const problemsOf = ({ dictValue }: Category, problems: readonly SiteProblem[]): SiteProblem[] =>
  problems.filter(({ evaluationCategoryValue }) => evaluationCategoryValue === dictValue)
