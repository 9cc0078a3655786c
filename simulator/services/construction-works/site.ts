import type { Box } from '@/apps/construction-works/boxes'
import type { ChangeOrder } from '@/apps/construction-works/changeOrders'
import type { MediaPoint } from '@/apps/construction-works/mediaPoints'
import type { Project } from '@/apps/construction-works/projects'
import type { DayRecord, Material, Station, Work } from '@/apps/construction-works/supervision'
import { refuse, same, type Caller, type Id } from '../../framework'

export interface Point extends MediaPoint {
  mediaStatus: number
  isRebuilt: boolean
  /** Its picture comes before the list is read the next time. */
  pictureIsDue?: boolean
}

/** A day at a station: its construction and its materials, each closed for itself. */
export interface Day {
  id: number
  stationId: Id
  supervisionDate: string
  record?: DayRecord
  works: Work[]
  materials: Material[]
  constructionRecordFlag: number
  materialRecordFlag: number
}

/** A project with all that belongs to it. */
export interface Site {
  project: Project & { projectType: number; createTime: string }
  stations: Station[]
  documents: { attTypeDesc: string; attUrl: string }[]
  points: Point[]
  boxes: Box[]
  changes: ChangeOrder[]
  days: Day[]
}

/** Who supervises judges what the builders hand in. */
export const SUPERVISE = 'project:supervise'
export const supervises = ({ may }: Caller): boolean => may(SUPERVISE)
export const onlyBuilders = (caller: Caller): void => void (supervises(caller) && refuse('仅施工单位可操作'))
export const onlySupervisors = (caller: Caller): void => void (supervises(caller) || refuse('仅监理单位可操作'))

export const finder = (sites: Site[]) => ({ projectId }: { projectId?: Id | null }): Site =>
  sites.find(({ project }) => same(project.id, projectId)) ?? refuse('该项目不存在')
export type Find = ReturnType<typeof finder>
