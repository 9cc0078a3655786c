import { grants } from '@/utils/rights'

/** What the home page opens, and the permission key that it needs; none needs none. */
export interface Entry {
  title: string
  route: string
  right?: string
  /** The strokes of its icon. */
  icon: string
}

export const related: Entry = { title: '相关记录', route: 'relativeRecord', right: 'mymission', icon: 'M6 3h9l4 4v14H6zM9 11h7M9 15h7' }
export const pending: Entry = { title: '待处理', route: 'waitHandle', right: 'unfinish', icon: '' }
export const closeOuts: Entry = { title: '待销号', route: 'waitCancel', right: 'cancelNumber', icon: '' }

export const reports: Entry[] = [
  { title: '故障报修', route: 'repairs', right: 'errorprocess', icon: 'M14.7 6.3a4 4 0 015-1.3l-2.6 2.6.4 2 2 .4L22 7.4a4 4 0 01-5.4 4.9L8 21a2.1 2.1 0 01-3-3l8.7-8.6a4 4 0 011-3.1z' },
  { title: '日常巡检', route: 'daymaintenance', right: 'dailyinspect', icon: 'M9 4H5v17h14V4h-4M9 3h6v3H9zM8.5 13.5l2.5 2.5 4.5-5' }
]

export const tools: Entry[] = [
  { title: '数据管理', route: 'dataManage', right: 'datamanage', icon: 'M4 20V10h4v10zM10 20V4h4v16zM16 20v-7h4v7z' },
  { title: '抄送记录', route: 'copyRecord', right: 'notice', icon: 'M21 4L3 11l6 3 3 6zM9 14l12-10' },
  { title: '人员配置', route: 'staffing', right: 'deploy', icon: 'M9 5a3.5 3.5 0 110 7 3.5 3.5 0 010-7zM2.5 20c0-4 3-6 6.5-6s6.5 2 6.5 6M16 5.5a3.5 3.5 0 010 6M18 14.5c2.2.8 3.5 2.6 3.5 5.5' },
  { title: '问题分类', route: 'problem', right: 'problemPageQuery', icon: 'M12 3l8 3v6c0 5-3.5 7.8-8 9-4.5-1.2-8-4-8-9V6zM12 8v4.5M12 16h.01' },
  { title: '媒体图片', route: 'mediaSource', icon: 'M4 5h16v14H4zM4 16l5-5 4 4 3-3 4 4M15 9h.01' }
]

export const mayOpen = ({ right }: Entry, keys: readonly string[] | undefined): boolean =>
  !right || grants(keys, `assistant:railwayMediaInspect:${right}`)

/** A count as the service tells it: a number, its text, or the first of a list. Anything else is none. */
export function countOf(data: unknown): number | undefined {
  const count = Number.parseInt(String([data].flat()[0]), 10)
  return Number.isNaN(count) ? undefined : count
}

/** What has not been counted yet is not nothing. */
export const countText = (count: number | undefined): string => (count === undefined ? '–' : count > 99 ? '99+' : String(count))
