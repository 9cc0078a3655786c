import type { Fact } from '@/components/facts'
import { bolt, boxOut, calendarDone, exchange, paper, picture, sliders } from '@/components/icons'
import { parsed } from '@/platform/http'

export type Id = number | string

/** A construction project in the lists. */
export interface Project {
  id: Id
  projectName: string
  stationsName?: string
  /** 1 to 4 media, 5 distribution boxes, 6 other work. */
  projectType?: Id
  projectPhaseType?: string
  entrustStationStationFlag?: boolean
  createTime?: string
  updateTime?: string
  mainDeptName?: string
  cooperationDeptName?: string
  /** The user's next step. */
  operationDesc?: string
}

/** The progress of a project, and how many items are pending for the user. */
export type Figures = Partial<Record<
  'ghMediaCount' | 'sizeConfirmMediaCount' | 'completeMediaCount' | 'pendingMediaCount' | 'pendingChangeRecordCount' | 'boxDoneSum' | 'boxAllSum' | 'pendingBoxCount', number | null
>>

/** The service sends null for counts that it doesn't have yet. */
const share = (part: number | null | undefined, whole: number | null | undefined) => `${part ?? 0}/${whole ?? 0}`

/** The `customerFlag` of users who see how many sizes are confirmed. */
const SEES_CONFIRMED_SIZES = 2

/** The facts above the tasks of a project. */
export function factsOf(project: Project, figures: Figures | undefined, customerFlag?: number): Fact[] {
  const type = Number(project.projectType)
  const isMediaProject = type >= 1 && type <= 4
  const rows: (Fact | false)[] = [
    ['项目名称', project.projectName],
    ['所属车站', project.stationsName],
    isMediaProject && ['规划媒体数量', figures?.ghMediaCount],
    isMediaProject && customerFlag === SEES_CONFIRMED_SIZES && ['点位尺寸确认', figures && share(figures.sizeConfirmMediaCount, figures.ghMediaCount)],
    isMediaProject && ['点位完成度', figures && share(figures.completeMediaCount, figures.ghMediaCount)],
    type === 5 && project.entrustStationStationFlag !== true && ['配电箱完成度', figures && share(figures.boxDoneSum, figures.boxAllSum)],
    ['项目阶段', project.projectPhaseType]
  ]
  return rows.filter(row => row !== false)
}

/* ---- tasks ---- */

/** Tasks of one kind. The service sends each group as a JSON text. */
export interface TaskGroup {
  bizType: number
  /** Whether the user can edit, not only read. */
  optFlag?: boolean | number
  opt?: { buttonDesc: string; attrType?: Id; pageName?: string }[] | null
}

interface Kind {
  icon: string
  route?: string
  /** Opens the upload of a document instead of a page. */
  uploads?: true
  /** True if the media are under construction, false if they are only planned. */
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
  /** The type of the document to upload. */
  attrType?: Id
  /** A page whose only parameter is the project's id. */
  pageName?: string
}

/** The task that every user has: reading the documents. */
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
