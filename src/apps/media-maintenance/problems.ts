import { sameCode } from '@/common/utils/codes'
import { type Id } from './orders'

/** Safety problems that protectors have seen on site, and the three levels by which they are judged. */

export interface Problem {
  id: Id
  /** 1 while it waits to be judged. */
  status: Id
  statusDesc: string
  evaluationCategoryLable: string
  evaluationCategoryValue: string
  evaluationCategoryItemLable: string
  evaluationCategoryItemValue: string
  /** The kind of situation: what the judgement is about. */
  evaluationItemLable: string
  evaluationItemValue: string
  remark: string
  urls: string[] | null
  stationName: string
  deviceCode: string
  /** The protector. */
  createBy: string
  createTime: string
}

export interface Category {
  dictLabel: string
  dictValue: string
  children?: Category[] | null
}

export const isOpen = ({ status }: Problem): boolean => sameCode(status, 1)

/** The kinds of situation that the problem's category offers. */
export function situationsOf(tree: readonly Category[], problem: Problem): Category[] {
  const below = (list: readonly Category[] | null | undefined, value: string) => list?.find(({ dictValue }) => sameCode(dictValue, value))?.children
  return below(below(tree, problem.evaluationCategoryValue), problem.evaluationCategoryItemValue) ?? []
}
