import type { Box } from '@/apps/construction-works/boxes'
import type { ChangeOrder } from '@/apps/construction-works/changeOrders'
import type { MediaPoint } from '@/apps/construction-works/mediaPoints'
import type { Project } from '@/apps/construction-works/projects'
import type { DayRecord, Material, Station, Work } from '@/apps/construction-works/supervision'
import { refuse, same, type Caller, type Id } from '../../framework'

export interface Point extends MediaPoint {
  mediaStatus: number
  isRebuilt: boolean
  /** The next read of the list adds its picture. */
  pictureIsDue?: boolean
}

/** One day at a station. Its construction log and its material log are closed separately. */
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

/** A project with everything that belongs to it. */
export interface Site {
  project: Project & { projectType: number; createTime: string }
  stations: Station[]
  documents: { attTypeDesc: string; attUrl: string }[]
  points: Point[]
  boxes: Box[]
  changes: ChangeOrder[]
  days: Day[]
}

/** Needed to review what the builders submit. */
export const SUPERVISE = 'project:supervise'
export const supervises = ({ may }: Caller): boolean => may(SUPERVISE)
export const onlyBuilders = (caller: Caller): void => void (supervises(caller) && refuse('仅施工单位可操作'))
export const onlySupervisors = (caller: Caller): void => void (supervises(caller) || refuse('仅监理单位可操作'))

export const siteFinder = (sites: Site[]) => ({ projectId }: { projectId?: Id | null }): Site =>
  sites.find(({ project }) => same(project.id, projectId)) ?? refuse('该项目不存在')
export type Find = ReturnType<typeof siteFinder>
