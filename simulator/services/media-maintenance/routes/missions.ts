/*
 * Lists orders of both kinds in one common row format, either those waiting for the user or those
 * in which the user has a step. Each list is narrowed by period on the stored order first, then
 * turned into rows, then searched by text. A hand-over passes straight to flow/missions.
 */
import { matches, periodStart, type Id } from '../../../framework'
import type { Books } from '../books'
import { post } from '../desk'
import { allOrders, handOver, missionRow, waitingFor } from '../flow/missions'

type Row = ReturnType<typeof missionRow>

/**
 * Searches the finished row, so users find what they see: '经理确认' matches the displayed
 * '等待经营部经理确认'.
 */
const found = (row: Row, keywords: unknown) =>
  matches(keywords, row.stationName, row.submitterName, row.processTypeName, row.processName, row.machineState)

/** The pending and related orders of both kinds, and hand-overs. */
export const missionRoutes = (books: Books) => [
  post('/mission/SumOrderNum', (_, { person }) => [waitingFor(books, person).length]),
  post<{ checkKeyword: string; checkTime: string; offset: Id }>('/mission/getMyOrderMission', ({ checkKeyword, checkTime, offset }, { person }) => waitingFor(books, person)
    .filter(order => order.submitTime >= periodStart(checkTime, offset))
    .map(missionRow)
    .filter(row => found(row, checkKeyword))),
  post<{ keywords: string; timeUnit: string; offset: Id }>('/faultOrder/myAssociateMission', ({ keywords, timeUnit, offset }, { person }) => allOrders(books)
    .filter(order => order.submitTime >= periodStart(timeUnit, offset))
    .filter(order => order.steps.some(step => step.processorId === person.id))
    .map(missionRow)
    .filter(row => found(row, keywords))),
  post<{ processorId: Id; processId: Id }>('/rm/handOver', ({ processorId, processId }, { person }) =>
    handOver(books, person, processId, processorId))
]
