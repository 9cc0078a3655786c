/*
 * Answers requests for trains, formations and reports of work done. The reports are created once
 * for each call of `reportRoutes` and shared by its handlers: saving appends to them, while the
 * list and the detail read them. Calculating a start time stores nothing; the form sends the time
 * back when it is saved.
 */
import { demand, momentText, paged, post, readMoment, refuse, type Paging, type Route } from '../../../framework'
import { sampleReports, type Report } from './report'
import { formations, minutesToStart, trains } from './trains'

/**
 * Both ends are included, and a missing one leaves that side open.
 */
interface Period {
  workStartDate: string
  workEndDate: string
}

/** Trains, formations and reports. Any signed-in user may read and send them. */
export function reportRoutes(): Route[] {
  const reports = sampleReports()

  return [
    post<Paging & { status: number }>('/turnBackWorkTrainInfo/queryPage', ({ status, ...paging }) =>
      paged(trains.filter(train => status == null || train.status === Number(status)), paging)),

    post<Paging>('/turnBackWorkMarshalling/queryPage', paging => paged(formations, paging)),

    post<Report>('/turnBackWorkStatistics/queryStartingDate', ({ workDate, workType }) => {
      const worked = readMoment(workDate) ?? refuse('请选择作业时间')
      const minutes = minutesToStart(workType) ?? refuse('该作业类型没有对应的始发时间，请手动选择')
      // The second argument clears the seconds. Minutes beyond 59 carry over, so 10:50 plus 25
      // becomes 11:15.
      worked.setMinutes(worked.getMinutes() + minutes, 0)
      return { startingDate: momentText(worked) }
    }),

    post<Report>('/turnBackWorkStatistics/save', sent => {
      demand(sent.trainInfoId, '请选择作业车次')
      const startingDate = readMoment(demand(sent.startingDate, '请选择始发时间'))
      const formationId = Number(demand(sent.workMarshallingId, '请选择作业编组'))
      const formation = formations.find(({ id }) => id === formationId) ?? refuse('作业编组不存在')
      demand(sent.workBottomNoOne, '请输入作业车底号一')
      // Only the coupled formation needs a second train set.
      if (formation.code === '0808') demand(sent.workBottomNoTwo, '重联编组请输入作业车底号二')
      const workDate = readMoment(demand(sent.workDate, '请选择作业时间'))
      // Has to come before the times are formatted below.
      if (!startingDate || !workDate) refuse('时间格式错误')
      // What was sent is spread first, so the fields after it win: a sender cannot choose the id,
      // the report date or the status.
      reports.push({
        ...sent as Report,
        id: Math.max(...reports.map(report => report.id)) + 1,
        startingDate: momentText(startingDate),
        workDate: momentText(workDate),
        workMarshallingName: formation.name,
        workMarshallingCode: formation.code,
        reportDate: momentText(),
        status: 2
      })
    }),

    post<Paging & Period>('/turnBackWorkStatistics/queryRecordPage', ({ workStartDate, workEndDate, ...paging }) => {
      const from = readMoment(workStartDate)
      const to = readMoment(workEndDate)
      const found = reports.filter(({ workDate }) => {
        const worked = readMoment(workDate)!
        return (!from || worked >= from) && (!to || worked <= to)
      })
      // Counts the whole period, not just the page shown. Drafts are in neither count, so the two
      // can add up to less than the total.
      const count = (status: Report['status']) => found.filter(report => report.status === status).length
      return {
        pageInfo: paged([...found].reverse(), paging),
        auditMarshallingCount: count(3),
        unAuditMarshallingCount: count(2)
      }
    }),

    post<Report>('/turnBackWorkStatistics/queryDetail', ({ id }) =>
      reports.find(report => report.id === Number(id)) ?? refuse('上报记录不存在'))
  ]
}
