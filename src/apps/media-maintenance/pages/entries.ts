import * as icons from '@/components/icons'
import type { Tile } from '@/components/Tiles.vue'
import { grants } from '@/utils/permissions'

/** A link on the home page. `right` is the last part of the required permission key; without it, everyone can open the page. */
export interface Entry {
  title: string
  route: string
  right?: string
}

export const related: Entry = { title: '相关记录', route: 'relativeRecord', right: 'mymission' }
export const pending: Entry = { title: '待处理', route: 'waitHandle', right: 'unfinish' }
export const closeOuts: Entry = { title: '待销号', route: 'waitCancel', right: 'cancelNumber' }

export const reports: (Entry & Tile)[] = [
  { title: '故障报修', route: 'repairs', right: 'errorprocess', icon: icons.wrench, urgent: true },
  { title: '日常巡检', route: 'daymaintenance', right: 'dailyinspect', icon: icons.checklist }
]

export const tools: (Entry & Tile)[] = [
  { title: '数据管理', route: 'dataManage', right: 'datamanage', icon: icons.columns },
  { title: '抄送记录', route: 'copyRecord', right: 'notice', icon: icons.send },
  { title: '人员配置', route: 'staffing', right: 'deploy', icon: icons.people },
  { title: '问题分类', route: 'problem', right: 'problemPageQuery', icon: icons.shield },
  { title: '媒体图片', route: 'mediaSource', icon: icons.picture }
]

export const keyOf = (right: string): string => `assistant:railwayMediaInspect:${right}`

export const mayOpen = ({ right }: Pick<Entry, 'right'>, keys: readonly string[] | undefined): boolean => !right || grants(keys, keyOf(right))

/** Reads a count, which the service sends as a number, a text, or the first item of a list. Null if there is none. */
export function countOf(data: unknown): number | null {
  const count = Number.parseInt(String([data].flat()[0]), 10)
  return Number.isNaN(count) ? null : count
}
