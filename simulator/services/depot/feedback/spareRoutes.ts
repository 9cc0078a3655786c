import { Hono, type Context } from 'hono'
import { only, type Signed } from '../access'
import { bodyOf, demand, paged, Refusal, success, type Paging } from '../replies'
import { taskWith, type Task } from '../tasks/task'
import { recordsWith, recordWith, write, type FeedbackRecord, type NewRecord } from './record'

const detail = (record: FeedbackRecord) => ({
  id: record.id,
  taskId: record.taskId,
  carriageNo: record.carriageNo,
  item: record.checkContent,
  remark: record.desc,
  spareSupplyAttachList: record.pictures.map(attachPath => ({ attachPath }))
})

/** Spare parts that a team replenished stand in the same book as the problems. */
export function spareRoutes(tasks: Task[], records: FeedbackRecord[]): Hono<Signed> {
  const routes = new Hono<Signed>()

  const add = async (c: Context<Signed>) => {
    const sent = await bodyOf<NewRecord>(c)
    if (!sent.urls?.length) throw new Refusal('您必须上传至少一张图片')
    write(records, taskWith(tasks, sent.taskId), 'spareParts', sent, c.get('user').user.userName)
    return c.json(success(null))
  }
  routes.post('/system/feedback/addForSupply', only('cleaning:feedback:addForSupply'), add)

  routes.post('/system/supply/detail', only('cleaning:supply:detail'), async c =>
    c.json(success(detail(recordWith(records, (await bodyOf<{ id: number }>(c)).id)))))

  // No screen asks for these.
  routes.post('/system/supply/list', only('cleaning:supply:list'), async c => {
    const { taskId, ...paging } = await bodyOf<Paging & { taskId: number }>(c)
    const found = records.filter(record => record.source === 'spareParts' && record.taskId === Number(taskId))
    return c.json(success(paged(found.map(detail).reverse(), paging)))
  })
  routes.post('/system/supply/add', only('cleaning:supply:add'), add)
  routes.post('/system/supply_attach/add', only('cleaning:supply:add'), async c => {
    const { id, attachPath } = await bodyOf<{ id: number; attachPath: string }>(c)
    recordWith(records, id).pictures.push(demand(attachPath, '请上传图片！'))
    return c.json(success(null))
  })
  routes.post('/system/supply/delete', only('cleaning:supply:delete'), async c => {
    const doomed = recordsWith(records, await bodyOf(c))
    if (doomed.some(record => record.source !== 'spareParts')) throw new Refusal('只能删除备品记录')
    for (const record of doomed) records.splice(records.indexOf(record), 1)
    return c.json(success(null))
  })

  return routes
}
