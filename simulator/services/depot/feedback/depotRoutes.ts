import { Hono, type Context } from 'hono'
import { holds, only, type Signed } from '../access'
import { bodyOf, demand, paged, Refusal, success, type Paging } from '../replies'
import { expectStatus, taskWith, type Task } from '../tasks/task'
import { projectTypes } from './checkItems'
import { answer, judge, recordsWith, recordWith, settle, write, type FeedbackRecord, type NewRecord, type Verdict } from './record'

const attached = (addresses: string[]) => addresses.map(attachmentPath => ({ attachmentPath }))

/** A record in a list. */
export const row = (record: FeedbackRecord) => ({
  id: record.id,
  taskId: record.taskId,
  carriageNo: record.carriageNo,
  createTime: record.createTime,
  checkContent: record.checkContent,
  problemDesc: record.problemDesc,
  problemStatus: record.problemStatus,
  remark: record.desc
})

const detail = (record: FeedbackRecord) => ({
  ...row(record),
  emuId: record.emuId,
  checkType: projectTypes[record.projectType],
  desc: record.desc,
  deduction: record.deduction,
  qualityFeedbackAttachList: attached(record.pictures),
  qualityFeedXMBZGFKBacks: record.answers.map(({ feedbackDescription, createTime }) => ({ feedbackDescription, createTime }))
})

const dealCategory = (record: FeedbackRecord) => record.needsRework ? '需返工' : '无需返工'

const pending = (record: FeedbackRecord) => ({
  id: record.id,
  taskId: record.taskId,
  dealCategory: dealCategory(record),
  checkContent: record.checkContent,
  problem: record.problemDesc,
  problemStatus: record.problemStatus
})

const toAnswer = (record: FeedbackRecord) => ({
  id: record.id,
  taskId: record.taskId,
  emuId: record.emuId,
  dealCategory: dealCategory(record),
  carriageNo: record.carriageNo,
  projectType: record.projectType,
  checkContent: record.checkContent,
  desc: record.desc,
  qualityFeedbackAttachList: attached(record.pictures)
})

const toRecheck = (record: FeedbackRecord) => {
  const last = record.answers.at(-1)
  return {
    ...toAnswer(record),
    feedbackDescription: last?.feedbackDescription,
    qualityFeedbackAttachMasterList: attached(last?.pictures ?? [])
  }
}

interface GivenAnswer {
  id: number
  feedbackDescription: string
  urls: string[]
}

/** The depot's own loop: review, answer, recheck. */
export function depotFeedbackRoutes(tasks: Task[], records: FeedbackRecord[]): Hono<Signed> {
  const routes = new Hono<Signed>()
  const asked = async (c: Context) => recordWith(records, (await bodyOf<{ id: number }>(c)).id)
  const settled = (record: FeedbackRecord) => settle(taskWith(tasks, record.taskId), records)

  // One book holds the problems and the spare parts of a task; both lists show all of it.
  routes.post('/system/feedback/list', only('cleaning:feedback:list', 'cleaning:feedback:listForChecker', 'cleaning:supply:list'), async c => {
    const { taskId, ...paging } = await bodyOf<Paging & { taskId: number }>(c)
    return c.json(success(paged(records.filter(record => record.taskId === Number(taskId)).map(row).reverse(), paging)))
  })

  routes.post('/system/feedback/detail', only('cleaning:feedback:detail'), async c =>
    c.json(success(detail(await asked(c)))))

  const add = async (c: Context<Signed>) => {
    const sent = await bodyOf<NewRecord>(c)
    const task = taskWith(tasks, sent.taskId)
    expectStatus(task, ['2', '3', '4', '5'], '添加问题')
    write(records, task, 'depot', sent, c.get('user').user.userName)
    return c.json(success(null))
  }
  routes.post('/system/feedback/addForTeamLeader', only('cleaning:feedback:addForTeamLeader'), add)
  routes.post('/system/feedback/addForChecker', only('cleaning:feedback:addForChecker'), add)

  routes.post('/system/feedback/delete', only('cleaning:feedback:delete'), async c => {
    const doomed = recordsWith(records, await bodyOf(c))
    const ofSection = doomed.some(record => record.source === 'passengerSection')
    if (ofSection && !holds(c.get('user'), 'cleaning:feedback:addForPassengerSection')) {
      throw new Refusal('客运段反馈的问题只能由客运段删除')
    }
    for (const record of doomed) {
      records.splice(records.indexOf(record), 1)
      settled(record)
    }
    return c.json(success(null))
  })

  routes.post('/system/feedback/completeInspection', only('cleaning:feedback:completeInspection'), async c => {
    const sent = await bodyOf<{ id: number }[]>(c)
    if (!Array.isArray(sent) || !sent.length) throw new Refusal('没有可提交的检查记录')
    const task = taskWith(tasks, recordWith(records, sent[0]?.id).taskId)
    expectStatus(task, ['3'], '完成检查')
    task.inspected = true
    settle(task, records)
    return c.json(success(null))
  })

  // Whoever rechecks sees what was answered, everybody else what is still to be answered.
  routes.post('/system/feedback/checkerList', only('cleaning:feedback:checkerList'), async c => {
    const { taskId, ...paging } = await bodyOf<Paging & { taskId: number }>(c)
    const awaited = holds(c.get('user'), 'cleaning:feedback:feedBackdetailForChecker') ? '待质检员检查' : '待整改'
    const open = records.filter(record => record.taskId === Number(taskId) && record.problemStatus === awaited)
    return c.json(success(paged(open.map(pending), paging)))
  })

  routes.post('/system/feedback/feedBackDetail', only('cleaning:feedback:feedBackdetail'), async c =>
    c.json(success(toAnswer(await asked(c)))))

  routes.post('/system/feedback/feedBackDetailForChecker', only('cleaning:feedback:feedBackdetailForChecker'), async c =>
    c.json(success(toRecheck(await asked(c)))))

  const giveFeedback = async (c: Context<Signed>) => {
    const { id, feedbackDescription, urls } = await bodyOf<GivenAnswer>(c)
    const record = recordWith(records, id)
    const text = demand(feedbackDescription, '详细描述不能为空')
    if (!urls?.length) throw new Refusal('请上传图片！')
    answer(record, text, urls)
    settled(record)
    return c.json(success(null))
  }
  routes.post('/system/feedback/giveFeedbackMaster', only('cleaning:feedback:giveFeedbackMaster'), giveFeedback)
  routes.post('/system/feedback/giveFeedbackSupply', only('cleaning:supply:giveFeedbackSupply'), giveFeedback)

  routes.post('/system/feedback/recheck', only('cleaning:feedback:recheck'), async c => {
    const { id, ...verdict } = await bodyOf<Verdict & { id: number }>(c)
    const record = recordWith(records, id)
    judge(record, '待质检员检查', verdict)
    settled(record)
    return c.json(success(null))
  })

  routes.post('/system/attach/add', only('cleaning:feedback:addForTeamLeader', 'cleaning:feedback:addForChecker'), async c => {
    const { id, attachmentPath } = await bodyOf<{ id: number; attachmentPath: string }>(c)
    recordWith(records, id).pictures.push(demand(attachmentPath, '请上传图片！'))
    return c.json(success(null))
  })

  return routes
}
