import type { ProblemQuery } from '../../endpoints'
import type { Id } from '../../problems'

/** The filters of a list of problems. */
export interface Filter {
  /** A part of the work-order number. */
  word: string
  status: number | ''
  /** Days such as "2024-05-01"; either may be empty. */
  start: string
  end: string
  stationId: Id
  trainName: string
}

export const newFilter = (status: number | '' = ''): Filter => ({ word: '', status, start: '', end: '', stationId: '', trainName: '' })

/** Clears choices that no longer fit: each status has its own stations and trains, and a problem has either a station or a train. */
export function narrowed(now: Filter, before: Filter): Filter {
  if (now.status !== before.status) return { ...now, stationId: '', trainName: '' }
  if (now.stationId !== before.stationId) return { ...now, trainName: '' }
  return now.trainName === before.trainName ? now : { ...now, stationId: '' }
}

export const queryOf = ({ word, status, start, end, stationId, trainName }: Filter): ProblemQuery =>
  ({ status, startTime: start, endTime: end, workFlowId: word, stationId, trainName, flowTag: '1' })

/** The range of days as the filter bar shows it, with a line for each end. Empty if neither is set. */
export const spanText = ({ start, end }: Pick<Filter, 'start' | 'end'>): string =>
  [start, end].filter(Boolean).map(day => day.replaceAll('-', '/')).join('\n')
