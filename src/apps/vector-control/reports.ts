import { sameCode } from '@/common/utils/codes'
import type { Option } from '@/common/utils/options'
import type { Fact } from '@/components/facts'
import type { State } from '@/components/Tag.vue'
import type { Checks } from '@/composables/checks'
import type { Stored } from '@/composables/usePictures'

/** Reports of pest treatment on trains: of a normal-speed train, or of a bullet-train set. */
export type TrainType = 0 | 1
export const trainTypes = ['普速', '动车'] as const

export interface Attachment {
  attachmentUrl: string
  fileName?: string
}

interface Common {
  trainType: TrainType
  trainTypeDesc: string
  /** The depot library of the job. */
  matchingLibrary: string
  /** The first train of the run, and its day. "-" for a bullet-train set. */
  handover: string
  handoverTime: string
  /** The kind of job, as an index of `jobs`. */
  operationCondition: number
  /** The day of the job, such as "2024-05-01". */
  operationTime: string
  recordDesc: string
  eliminateAttachmentInfoList: Attachment[]
}

export interface NormalReport extends Common {
  unitServiceCode: string
  allocatedFleetCode: string
  vehiclesNumber: number
  workAreaCode: string
  itemPointCode: string
}

export interface BulletReport extends Common {
  /** The number of the train set. */
  underCar: string
  operationNum: number
  operationPerson: string
}

/** A report as the service returns it, with the fields of one kind or the other. */
export interface StoredReport extends Common, Partial<Omit<NormalReport, keyof Common>>, Partial<Omit<BulletReport, keyof Common>> {
  orderId: string
  /** 0 unconfirmed, 1 confirmed, 2 cancelled. */
  recordStatus: number
  createTime: string
  /** When it was confirmed or cancelled. */
  updateTime?: string
}

const states: State[] = [{ text: '未确认', tone: 'warn' }, { text: '已确认', tone: 'good' }, { text: '已取消' }]
export const stateOf = ({ recordStatus }: Pick<StoredReport, 'recordStatus'>): State => states[recordStatus] ?? {}
export const isNormal = ({ trainType }: Pick<StoredReport, 'trainType'>): boolean => sameCode(trainType, 0)
export const isOpen = ({ recordStatus }: Pick<StoredReport, 'recordStatus'>): boolean => Number(recordStatus) === 0

const jobs = ['常规服务', '甩加挂', '应急处理']
export const jobOptions: Option<string>[] = jobs.map((label, place) => ({ label, value: String(place) }))

/* ---- new reports ---- */

/** `operationCondition` is a text here: the check for empty fields would refuse the number 0. */
interface Draft {
  matchingLibrary: string
  operationCondition: string
  operationTime: string
  recordDesc: string
}
export type NormalDraft = Draft & Pick<NormalReport, 'unitServiceCode' | 'allocatedFleetCode' | 'vehiclesNumber' | 'workAreaCode' | 'handover' | 'handoverTime'>
export type BulletDraft = Draft & Pick<BulletReport, 'underCar' | 'operationPerson'> & { operationNum?: number }

export const ITEM = '鼠蟑臭虫防制'

const newDraft = (today: string): Draft => ({ matchingLibrary: '', operationCondition: '0', operationTime: today, recordDesc: '' })
export const newNormalDraft = (today: string): NormalDraft =>
  ({ ...newDraft(today), unitServiceCode: '', allocatedFleetCode: '', vehiclesNumber: 1, workAreaCode: '', handover: '', handoverTime: '' })
export const newBulletDraft = (today: string): BulletDraft => ({ ...newDraft(today), underCar: '', operationNum: 1, operationPerson: '' })

export const normalChecks = ({ operationCondition, operationTime }: NormalDraft): Checks =>
  [[operationCondition, '请选择作业情况', '作业情况'], [operationTime, '请选择作业时间', '作业时间']]

export const bulletChecks = (draft: BulletDraft): Checks => [
  [draft.operationPerson, '请输入作业人员', '作业人员'],
  [draft.matchingLibrary, '请输入配属库', '配属库'],
  [draft.operationNum, '请选择作业组数', '作业组数'],
  [draft.operationTime, '请选择作业时间', '作业时间'],
  [draft.underCar, '请输入车底', '车底']
]

const common = (trainType: TrainType, draft: Draft, pictures: readonly Stored[]) => ({
  trainType,
  trainTypeDesc: trainTypes[trainType],
  operationCondition: Number(draft.operationCondition),
  eliminateAttachmentInfoList: pictures.map(({ url, name }) => ({ attachmentUrl: url, fileName: name }))
})
export const normalReport = (draft: NormalDraft, pictures: readonly Stored[]): NormalReport =>
  ({ ...draft, ...common(0, draft, pictures), itemPointCode: ITEM })
export const bulletReport = (draft: BulletDraft, pictures: readonly Stored[]): BulletReport =>
  ({ ...draft, ...common(1, draft, pictures), operationNum: Number(draft.operationNum), handover: '-', handoverTime: '-' })

/* ---- stored reports ---- */

/** The fields to show about the train and about the job. */
export function factsOf(report: StoredReport): { train: Fact[]; job: Fact[] } {
  const type: Fact = ['列车类型', trainTypes[report.trainType]]
  const day: Fact = ['作业时间', report.operationTime]
  if (isNormal(report)) {
    return {
      train: [
        type, ['服务单位', report.unitServiceCode], ['配属车队', report.allocatedFleetCode], ['始发日期', report.handoverTime],
        ['始发车次', report.handover], ['作业辆数', report.vehiclesNumber]
      ],
      job: [['作业区域', report.workAreaCode], ['作业情况', jobs[report.operationCondition]], day, ['作业项点', report.itemPointCode], ['备注', report.recordDesc]]
    }
  }
  const run: Fact[] = Number(report.recordStatus) === 1 ? [['始发车次', report.handover], ['发车时间', report.handoverTime]] : []
  return {
    train: [type, ['车底', report.underCar], ...run, ['配属库', report.matchingLibrary]],
    job: [['作业组数', report.operationNum], ['作业人员', report.operationPerson], day, ['原因描述', report.recordDesc]]
  }
}
