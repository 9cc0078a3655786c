import { Hono } from 'hono'
import { only, type Signed } from '../access'
import { dayText } from '../clock'
import { bodyOf, paged, Refusal, success, type Paging } from '../replies'
import type { Task } from '../tasks/task'
import { row } from './depotRoutes'
import { judge, recordWith, settle, write, type FeedbackRecord, type NewRecord, type Verdict } from './record'

interface DayOfTrain {
  emuId: string
  checkDate: string
}

/** The passenger section writes into the book of the train set's task of that day, so that the depot finds it there. */
export function passengerSectionRoutes(tasks: Task[], records: FeedbackRecord[]): Hono<Signed> {
  const routes = new Hono<Signed>()

  const taskOfDay = (emuId: string | null | undefined, day: string): Task => {
    const task = tasks.findLast(each => each.emuId === emuId && each.planDate === day)
    if (!task) throw new Refusal(`车底${emuId ?? ''}当日无入所作业计划，不能添加质量反馈`)
    if (task.taskStatus === '6') throw new Refusal(`车底${emuId}已确认出库，不能添加质量反馈`)
    return task
  }

  routes.post('/system/feedback/passengerList', only('cleaning:feedback:list'), async c => {
    const { emuId, checkDate, ...paging } = await bodyOf<Paging & DayOfTrain>(c)
    const ofDay = new Set(tasks.filter(task => task.emuId === emuId && task.planDate === checkDate).map(task => task.id))
    const found = records.filter(record => record.source === 'passengerSection' && ofDay.has(record.taskId))
    return c.json(success(paged(found.map(row).reverse(), paging)))
  })

  routes.post('/system/feedback/checkAddForPassengerSection', only('cleaning:feedback:addForPassengerSection'), async c => {
    const { emuId, checkDate } = await bodyOf<DayOfTrain>(c)
    taskOfDay(emuId, checkDate ?? dayText())
    return c.json(success(null))
  })

  routes.post('/system/feedback/addForPassengerSection', only('cleaning:feedback:addForPassengerSection'), async c => {
    const sent = await bodyOf<NewRecord>(c)
    if (!sent.deduction) throw new Refusal('请选择扣分数')
    write(records, taskOfDay(sent.emuId, dayText()), 'passengerSection', sent, c.get('user').user.userName)
    return c.json(success(null))
  })

  routes.post('/system/feedback/passengerSectionRecheck', only('cleaning:feedback:passengerSectionRecheck'), async c => {
    const { id, ...verdict } = await bodyOf<Verdict & { id: number }>(c)
    const record = recordWith(records, id)
    judge(record, '待客运段复检', verdict)
    settle(tasks.find(task => task.id === record.taskId)!, records)
    return c.json(success(null))
  })

  return routes
}
