import type { Fact } from '@/components/facts'
import { time } from '@/common/utils/dates'

/** The train set that a user is registered on. */
export interface Binding {
  /** 0 if there is none. */
  isBind: number | string
  bindBottomNo?: string | null
  trainServiceList?: ServiceState[] | null
}

export interface ServiceState {
  /** The index in `serviceTypes`. */
  serviceType: number
  /** 1 if passengers can order it. */
  serviceStatus: number | string
}

export const isBound = ({ isBind }: Partial<Binding>): boolean => isBind !== undefined && String(isBind) !== '0'
export const isOpen = ({ serviceStatus }: ServiceState): boolean => String(serviceStatus) === '1'

export interface Train {
  trainNo: string
  trainStartStation: string
  trainEndStation: string
  /** "2024-05-01 08:30:00" */
  trainStartTime?: string | null
  trainEndTime?: string | null
  isRunning?: boolean
}

export interface RunningTrain extends Train {
  routingDate?: string | null
  bottomNo?: string | null
  routingNo?: string | null
  organizedGroup?: number | string | null
  diningCarNo?: string | null
}

export interface Trains {
  runningTrain?: RunningTrain | null
  /** All trains that the train set runs on the day. */
  allTrainList?: Train[] | null
}

/** "08:30:00" */
export const timeOfDay = (moment: string | null | undefined): string => /\s(.*)/.exec(moment ?? '')?.[1] ?? ''

/** Month and day, then the time: "0501  08:30". */
export function shortMoment(moment: string | null | undefined): string {
  const [, month, day, minute] = /^\d+-(\d+)-(\d+)\s+(\d+:\d+)/.exec(moment ?? '') ?? []
  return month ? `${month}${day}  ${minute}` : ''
}

const groups: Record<string, string> = { 1: '整编', 2: '后联', 3: '前联' }

export const factsOf = ({ routingDate, bottomNo, routingNo, organizedGroup, diningCarNo }: Partial<RunningTrain>): Fact[] => [
  ['时间', time.timestampToDate_ymd(routingDate)],
  ['车底', bottomNo],
  ['车次', routingNo],
  ['编组', groups[String(organizedGroup)]],
  ['餐车', diningCarNo]
]
