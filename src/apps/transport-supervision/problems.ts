import type { Option } from '@/common/utils/options'
import type { Fact } from '@/components/facts'
import type { State, Tone } from '@/components/Tag.vue'

/** Problems found in stations and on trains, as the service returns them. */

export type Id = number | string

/** The place of a problem. */
export const STATION = '0'
export const TRAIN = '1'
export const places: Option<string>[] = [{ label: '车站', value: STATION }, { label: '列车', value: TRAIN }]

/** What an inspector enters for a problem. */
export interface ProblemFields {
  applicantName: string
  inspectorId: Id
  applicantPhone: string
  /** The day of the inspection, such as "2024-05-01". */
  applyDate: string
  accompanyInspectorName: string
  /** The unit that must fix it. */
  sectionId: Id
  sectionName: string
  sectionProblemType: string
  stationId: Id
  stationName: string
  trainName: string
  problemTypeId: Id
  problemTypeName: string
  toiletNumber: string
  sectionManagerId: Id
  sectionManagerName: string
  problemDesc: string
  /** The work-order number, which users see. */
  workFlowId: string
  userName: string
  securityRiskDesc: string
  problemNo: string
}

export interface Problem extends ProblemFields {
  id: Id
  /** Sent with each step, instead of `id`. */
  workId: Id
  status: number
  statusDesc: string
  inspectorName?: string
  securityRiskId: Id
  rectificationDate: string
  /** The points taken off, once it has been accepted. */
  score?: Id
  /** The points that an acceptance will take off. */
  deduction?: Id | null
  /** Addresses of pictures and videos, joined by ",". */
  picUrl?: string | null
}

/** A row of a list. */
export type ProblemRow =
  Pick<Problem, 'id' | 'workFlowId' | 'status' | 'statusDesc' | 'sectionProblemType' | 'stationName' | 'trainName' | 'problemTypeName' | 'score'> & {
    applyStrDate: string
    rectificationStrDate: string
    /** "pass" if it is saved and complete, so that it can be submitted together with others. */
    preCommit?: string
  }

/** One step that a problem has taken. */
export interface ProgressEntry {
  title: string
  time?: string
  name?: string
  hasDetail?: boolean
  historyId?: number
}

export const SAVED = 1
export const REPORTED = 2
export const TO_ACCEPT = 3
export const DONE = 4
export const TO_DELETE = 5
export const DELETED = 6
/** Passed on to the station or crew. */
export const ASSIGNED = 7
/** Solved by the station or crew, for the section to check. */
export const TO_CHECK = 8

export const statuses: Option<number>[] = [
  { label: '未提交', value: SAVED },
  { label: '站段待整改', value: REPORTED },
  { label: '站段待审核', value: TO_CHECK },
  { label: '车站/车队待整改', value: ASSIGNED },
  { label: '待验收', value: TO_ACCEPT },
  { label: '整改完成', value: DONE },
  { label: '删除待审核', value: TO_DELETE },
  { label: '已删除', value: DELETED }
]

/** The status may be a number or a text. */
export const isAt = ({ status }: Pick<Problem, 'status'>, wanted: number): boolean => Number(status) === wanted

const tones: Record<number, Tone> = { [SAVED]: 'accent', [DONE]: 'good', [TO_DELETE]: 'bad', [DELETED]: 'plain' }
export const stateOf = ({ status, statusDesc }: Pick<Problem, 'status' | 'statusDesc'>): State => ({ text: statusDesc, tone: tones[status] ?? 'warn' })

/** Points with their unit, or undefined if there are none. */
export const pointsText = (points: Id | null | undefined): string | undefined =>
  (points === undefined || points === null || points === '' ? undefined : `${points}分`)

export const attachmentsOf = ({ picUrl }: Pick<Problem, 'picUrl'>): string[] => (picUrl ?? '').split(',').map(url => url.trim()).filter(Boolean)

/** Where it was found. */
export function placeOf({ sectionProblemType, stationName, trainName }: Pick<Problem, 'sectionProblemType' | 'stationName' | 'trainName'>): string {
  return { [STATION]: stationName, [TRAIN]: trainName }[String(sectionProblemType)] || '暂无名称'
}

/** Whether the problem concerns a toilet in a station. Only those have a number. */
export const hasToiletNumber = ({ sectionProblemType, problemTypeName }: Pick<Problem, 'sectionProblemType' | 'problemTypeName'>): boolean =>
  String(sectionProblemType) === STATION && Boolean(problemTypeName?.includes('厕所'))

/** All fields of a problem except the detailed description. */
export const factsOf = (problem: Problem): Fact[] => [
  ['检查日期', problem.applyDate],
  ['问题单位', problem.sectionName],
  ['监察人员', problem.inspectorName || problem.applicantName],
  ['共检监察', problem.accompanyInspectorName],
  ['问题地点', places.find(({ value }) => value === String(problem.sectionProblemType))?.label],
  String(problem.sectionProblemType) === TRAIN ? ['问题车次', problem.trainName] : ['问题车站', problem.stationName],
  ['问题类型', problem.problemTypeName],
  ...(hasToiletNumber(problem) ? [['厕所编号', problem.toiletNumber] as const] : []),
  ['问题描述', problem.securityRiskDesc],
  ['问题编号', problem.problemNo],
  ['站段管理员', problem.sectionManagerName],
  ['整改截止日期', problem.rectificationDate]
]
