import { Hono } from 'hono'
import type { Signed } from '../access'
import { momentText, readMoment } from '../clock'
import { bodyOf, demand, paged, Refusal, success, type Paging } from '../replies'
import { sampleReports, type Report } from './report'
import { formations, minutesToStart, trains } from './trains'

interface Period {
  workStartDate: string
  workEndDate: string
}

/** Trains, formations and the reports on the work done; open to everybody who is signed in. */
export function reportRoutes(): Hono<Signed> {
  const routes = new Hono<Signed>()
  const reports = sampleReports()

  routes.post('/turnBackWorkTrainInfo/queryPage', async c => {
    const { status, ...paging } = await bodyOf<Paging & { status: number }>(c)
    return c.json(success(paged(trains.filter(train => status == null || train.status === Number(status)), paging)))
  })

  routes.post('/turnBackWorkMarshalling/queryPage', async c => c.json(success(paged(formations, await bodyOf<Paging>(c)))))

  routes.post('/turnBackWorkStatistics/queryStartingDate', async c => {
    const { workDate, workType } = await bodyOf<Report>(c)
    const worked = readMoment(workDate)
    const minutes = minutesToStart(workType)
    if (!worked) throw new Refusal('请选择作业时间')
    if (!minutes) throw new Refusal('该作业类型没有对应的始发时间，请手动选择')
    worked.setMinutes(worked.getMinutes() + minutes, 0)
    return c.json(success({ startingDate: momentText(worked) }))
  })

  routes.post('/turnBackWorkStatistics/save', async c => {
    const sent = await bodyOf<Report>(c)
    demand(sent.trainInfoId, '请选择作业车次')
    const startingDate = readMoment(demand(sent.startingDate, '请选择始发时间'))
    const formation = formations.find(({ id }) => id === Number(demand(sent.workMarshallingId, '请选择作业编组')))
    if (!formation) throw new Refusal('作业编组不存在')
    demand(sent.workBottomNoOne, '请输入作业车底号一')
    if (formation.code === '0808') demand(sent.workBottomNoTwo, '重联编组请输入作业车底号二')
    const workDate = readMoment(demand(sent.workDate, '请选择作业时间'))
    if (!startingDate || !workDate) throw new Refusal('时间格式错误')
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
    return c.json(success(null))
  })

  routes.post('/turnBackWorkStatistics/queryRecordPage', async c => {
    const { workStartDate, workEndDate, ...paging } = await bodyOf<Paging & Period>(c)
    const from = readMoment(workStartDate)
    const to = readMoment(workEndDate)
    const found = reports.filter(({ workDate }) => {
      const worked = readMoment(workDate)!
      return (!from || worked >= from) && (!to || worked <= to)
    })
    const count = (status: Report['status']) => found.filter(report => report.status === status).length
    return c.json(success({
      pageInfo: paged(found.toReversed(), paging),
      auditMarshallingCount: count(3),
      unAuditMarshallingCount: count(2)
    }))
  })

  routes.post('/turnBackWorkStatistics/queryDetail', async c => {
    const { id } = await bodyOf<Report>(c)
    const report = reports.find(each => each.id === Number(id))
    if (!report) throw new Refusal('上报记录不存在')
    return c.json(success(report))
  })

  return routes
}
