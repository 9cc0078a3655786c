import { fixedText, NO_ANSWER } from '@/families/depot/replies'

/** A train that work can be reported for. */
export interface Train {
  id: number | string
  trainNoDesc: string | null
  workPlace: string
  workPlaceDesc: string
  /** The passenger section that the train belongs to. */
  passengerInterval: string
  passengerIntervalDesc: string
  workType: string
  workTypeDesc: string
}

export interface Formation {
  id: number | string
  name: string
  code: string
}

/** A report of work on a train, as the form fills it in and sends it. */
export interface TrainWorkReport extends Partial<Omit<Train, 'id' | 'trainNoDesc'>> {
  trainInfoId: number | string | null
  trainNoDesc: string | null
  /** The train-set numbers. The second is for two coupled sets. */
  workBottomNoOne: string | null
  workBottomNoTwo: string | null
  workDate: string
  /** When the train leaves its origin. */
  startingDate: string | null
  workMarshallingId: number | string | null
  workTrainType: null
  note: string | null
  /** The formation's code. */
  code: string | null
  trainType: null
}

/** A report as the service returns it. */
export interface StoredReport extends TrainWorkReport {
  id: number
  workMarshallingName: string
  workMarshallingCode: string
  reportDate: string
  status: number | string
}

export const newReport = (workDate: string): TrainWorkReport => ({
  trainInfoId: null,
  trainNoDesc: null,
  workBottomNoOne: null,
  workBottomNoTwo: null,
  workDate,
  startingDate: null,
  workMarshallingId: null,
  workTrainType: null,
  note: null,
  code: null,
  trainType: null
})

/** The fields that a report takes from its train. */
export const trainFields = ({ id, trainNoDesc, workPlaceDesc, workPlace, passengerInterval, passengerIntervalDesc, workType, workTypeDesc }: Train) =>
  ({ trainInfoId: id, trainNoDesc, workPlaceDesc, workPlace, passengerInterval, passengerIntervalDesc, workType, workTypeDesc })

/** Trains whose number contains the word, in upper or lower case. */
export function trainsWith(word: string, trains: readonly Train[]): readonly Train[] {
  const wanted = word.toLowerCase()
  return wanted ? trains.filter(({ trainNoDesc }) => trainNoDesc?.toLowerCase().includes(wanted)) : trains
}

/** Texts for reports that can't be loaded. The service's own messages are never shown. */
export const loadFailureTexts = fixedText('接口异常 请稍后重试', NO_ANSWER)

const states = {
  1: { name: '暂存', tone: 'plain' },
  2: { name: '未审核', tone: 'warn' },
  3: { name: '已审核', tone: 'good' }
} as const

/** The audit state of a report, or undefined if its status is unknown. */
export const stateOf = ({ status }: StoredReport) => states[status as keyof typeof states] as (typeof states)[keyof typeof states] | undefined
