import { fixedText, NO_ANSWER } from '@/families/depot/replies'

/** A train on which work is reported, as the service lists it. */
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

/** What one piece of work on a train was, as the form fills it in and sends it. */
export interface TrainWorkReport extends Partial<Omit<Train, 'id' | 'trainNoDesc'>> {
  trainInfoId: number | string | null
  trainNoDesc: string | null
  /** The train sets; the second where two run coupled. */
  workBottomNoOne: string | null
  workBottomNoTwo: string | null
  workDate: string
  /** When the train leaves its origin. */
  startingDate: string | null
  workMarshallingId: number | string | null
  workTrainType: null
  note: string | null
  /** The formation's. */
  code: string | null
  trainType: null
}

/** A report as the service keeps it. */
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

/** What a report takes over from its train. */
export const ofTrain = ({ id, trainNoDesc, workPlaceDesc, workPlace, passengerInterval, passengerIntervalDesc, workType, workTypeDesc }: Train) =>
  ({ trainInfoId: id, trainNoDesc, workPlaceDesc, workPlace, passengerInterval, passengerIntervalDesc, workType, workTypeDesc })

/** Trains whose number holds the word, in whatever letter case. */
export function trainsWith(word: string, trains: readonly Train[]): readonly Train[] {
  const wanted = word.toLowerCase()
  return wanted ? trains.filter(({ trainNoDesc }) => trainNoDesc?.toLowerCase().includes(wanted)) : trains
}

/** Of stored reports the service's own words never reach the user. */
export const unreadable = fixedText('接口异常 请稍后重试', NO_ANSWER)

const states = {
  1: { name: '暂存', tone: 'plain' },
  2: { name: '未审核', tone: 'warn' },
  3: { name: '已审核', tone: 'good' }
} as const

/** How far the audit of a report has come; undefined for a status that nobody knows. */
export const stateOf = ({ status }: StoredReport) => states[status as keyof typeof states] as (typeof states)[keyof typeof states] | undefined
