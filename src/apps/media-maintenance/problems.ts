import { sameCode } from '@/common/utils/codes'
import { type Id } from './orders'

/** Safety problems that site guards report, and the three levels of categories that classify them. */

export interface Problem {
  id: Id
  /** 1 while the problem still has to be judged. */
  status: Id
  statusDesc: string
  evaluationCategoryLable: string
  evaluationCategoryValue: string
  evaluationCategoryItemLable: string
  evaluationCategoryItemValue: string
  /** The kind of situation, which the judgement sets. */
  evaluationItemLable: string
  evaluationItemValue: string
  remark: string
  urls: string[] | null
  stationName: string
  deviceCode: string
  /** The site guard. */
  createBy: string
  createTime: string
}

export interface Category {
  dictLabel: string
  dictValue: string
  children?: Category[] | null
}

export const isOpen = ({ status }: Problem): boolean => sameCode(status, 1)

/** The kinds of situation to choose from for the problem's category. */
export function situationsOf(tree: readonly Category[], problem: Problem): Category[] {
  const below = (list: readonly Category[] | null | undefined, value: string) => list?.find(({ dictValue }) => sameCode(dictValue, value))?.children
  return below(below(tree, problem.evaluationCategoryValue), problem.evaluationCategoryItemValue) ?? []
}
