import type { Fact } from '@/components/facts'
import { bolt, boxOut, calendarDone, exchange, paper, picture, sliders } from '@/components/icons'
import { parsed } from '@/platform/http'

export type Id = number | string

/** A construction project, as the lists give it. */
export interface Project {
  id: Id
  projectName: string
  stationsName?: string
  /** 1 to 4 put up media, 5 distribution boxes, 6 does other work. */
  projectType?: Id
  projectPhaseType?: string
  entrustStationStationFlag?: boolean
  createTime?: string
  updateTime?: string
  mainDeptName?: string
  cooperationDeptName?: string
  /** The step that waits for the user. */
  operationDesc?: string
}

/** How far a project has come, and how much of it waits for the user. */
export type Figures = Partial<Record<
  'ghMediaCount' | 'sizeConfirmMediaCount' | 'completeMediaCount' | 'pendingMediaCount' | 'pendingChangeRecordCount' | 'boxDoneSum' | 'boxAllSum' | 'pendingBoxCount', number | null
>>

/** Where nothing has been counted yet, the service gives null. */
const share = (part: number | null | undefined, whole: number | null | undefined) => `${part ?? 0}/${whole ?? 0}`

/** Builders follow how many sizes are confirmed. */
const BUILDER = 2

/** What stands above a project's tasks. */
export function headOf(project: Project, figures: Figures | undefined, customerFlag?: number): Fact[] {
  const type = Number(project.projectType)
  const ofMedia = type >= 1 && type <= 4
  const rows: (Fact | false)[] = [
    ['项目名称', project.projectName],
    ['所属车站', project.stationsName],
    ofMedia && ['规划媒体数量', figures?.ghMediaCount],
    ofMedia && customerFlag === BUILDER && ['点位尺寸确认', figures && share(figures.sizeConfirmMediaCount, figures.ghMediaCount)],
    ofMedia && ['点位完成度', figures && share(figures.completeMediaCount, figures.ghMediaCount)],
    type === 5 && project.entrustStationStationFlag !== true && ['配电箱完成度', figures && share(figures.boxDoneSum, figures.boxAllSum)],
    ['项目阶段', project.projectPhaseType]
  ]
  return rows.filter(row => row !== false)
}

/* ---- what the service lets the user do ---- */

/** Tasks of one kind. They arrive as JSON texts. */
export interface TaskGroup {
  bizType: number
  /** The user may act there, and not only look. */
  optFlag?: boolean | number
  opt?: { buttonDesc: string; attrType?: Id; pageName?: string }[] | null
}

interface Kind {
  icon: string
  route?: string
  /** It takes a document, and opens no page. */
  uploads?: true
  /** The media are being built, and not only planned. */
  isAddMedia?: boolean
  count?: (figures: Figures) => string
}

const media: Kind = { icon: picture, route: 'mediaConfig_index', count: ({ pendingMediaCount, ghMediaCount }) => share(pendingMediaCount, ghMediaCount) }
const changes: Kind = { icon: exchange, route: 'engineerOrder_index', count: ({ pendingChangeRecordCount }) => String(pendingChangeRecordCount ?? 0) }

const kinds: Record<string, Kind> = {
  0: { icon: boxOut, uploads: true },
  1: media,
  2: { icon: sliders, route: 'electricPower_configList' },
  3: { icon: calendarDone, route: 'supervisionLog' },
  4: changes,
  5: changes,
  6: { ...media, isAddMedia: true },
  7: { icon: bolt, route: 'electricPower_detail', count: ({ pendingBoxCount, boxAllSum }) => share(pendingBoxCount, boxAllSum) }
}

export interface Task extends Partial<Kind> {
  label: string
  mayAct?: boolean
  /** Of the documents that it takes. */
  attrType?: Id
  /** A page that needs only to know the project. */
  pageName?: string
}

/** Everybody may read a project's documents. */
export const documents: Task = { label: '项目资料', icon: paper, pageName: 'projectInformation' }

export function tasksOf(groups: readonly (string | null)[] | null | undefined, figures: Figures): Task[] {
  return (groups ?? []).flatMap(text => {
    const { bizType, optFlag, opt } = ((text && parsed(text)) || {}) as Partial<TaskGroup>
    const kind = kinds[bizType!]
    const count = kind?.count?.(figures)
    return (opt ?? []).map(({ buttonDesc, attrType, pageName }): Task =>
      ({ ...kind, label: count === undefined ? buttonDesc : `${buttonDesc}(${count})`, mayAct: Boolean(optFlag), attrType, pageName }))
  })
}
