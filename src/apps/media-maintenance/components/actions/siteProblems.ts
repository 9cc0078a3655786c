import type { Category } from '../../problems'

/** A safety problem that the protector saw on site, ready to be sent. */
export interface SiteProblem {
  evaluationCategoryLable: string
  evaluationCategoryValue: string
  evaluationCategoryItemLable: string
  evaluationCategoryItemValue: string
  remark: string
  url: string[]
}

/** One section for each category; of two with the same value the later counts. Numbered ones come first, in order. */
export const sectionsOf = (categories: readonly Category[]): Category[] =>
  Object.values(Object.fromEntries(categories.map(category => [category.dictValue, category])))

export const problemsOf = ({ dictValue }: Category, problems: readonly SiteProblem[]): SiteProblem[] =>
  problems.filter(({ evaluationCategoryValue }) => evaluationCategoryValue === dictValue)
