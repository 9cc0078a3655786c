import type { ProblemQuery } from '../../endpoints'
import type { Id } from '../../problems'

/** What narrows a list of problems, as the bar above it holds it. */
export interface Filter {
  /** A part of the work-order number. */
  word: string
  status: number | ''
  /** Days such as "2024-05-01"; either may be open. */
  start: string
  end: string
  stationId: Id
  trainName: string
}

export const newFilter = (status: number | '' = ''): Filter => ({ word: '', status, start: '', end: '', stationId: '', trainName: '' })

/** There are other places and trains for another state, and a problem has either a station or a train. */
export function narrowed(now: Filter, before: Filter): Filter {
  if (now.status !== before.status) return { ...now, stationId: '', trainName: '' }
  if (now.stationId !== before.stationId) return { ...now, trainName: '' }
  return now.trainName === before.trainName ? now : { ...now, stationId: '' }
}

export const queryOf = ({ word, status, start, end, stationId, trainName }: Filter): ProblemQuery =>
  ({ status, startTime: start, endTime: end, workFlowId: word, stationId, trainName, flowTag: '1' })

/** The span as the bar shows it, a line for each end; empty when both are open. */
export const spanText = ({ start, end }: Pick<Filter, 'start' | 'end'>): string =>
  [start, end].filter(Boolean).map(day => day.replaceAll('-', '/')).join('\n')
