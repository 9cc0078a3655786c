import { Hono } from 'hono'
import { periodStart } from '../calendar'
import type { Books } from '../books'
import { answer, matches, type Env, type Id } from '../desk'
import { allOrders, handOver, missionRow, waitingFor } from '../flow/missions'

type Row = ReturnType<typeof missionRow>

const found = (row: Row, keywords: unknown) =>
  matches(keywords, row.stationName, row.submitterName, row.processTypeName, row.processName, row.machineState)

/** The work lists of both kinds of orders, and the hand-over. */
export const missionRoutes = (books: Books) => new Hono<Env>()
  .post('/mission/SumOrderNum', answer((_, { person }) => [waitingFor(books, person).length]))
  .post('/mission/getMyOrderMission', answer<{ checkKeyword: string; checkTime: string; offset: Id }>(
    ({ checkKeyword, checkTime, offset }, { person }) => waitingFor(books, person)
      .filter(order => order.submitTime >= periodStart(checkTime, offset))
      .map(missionRow)
      .filter(row => found(row, checkKeyword))
  ))
  .post('/faultOrder/myAssociateMission', answer<{ keywords: string; timeUnit: string; offset: Id }>(
    ({ keywords, timeUnit, offset }, { person }) => allOrders(books)
      .filter(order => order.submitTime >= periodStart(timeUnit, offset))
      .filter(order => order.steps.some(step => step.processorId === person.id))
      .map(missionRow)
      .filter(row => found(row, keywords))
  ))
  .post('/rm/handOver', answer<{ processorId: Id; processId: Id }>(({ processorId, processId }, { person }) =>
    handOver(books, person, processId, processorId)))
