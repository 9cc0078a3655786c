import { Hono } from 'hono'
import type { Signed } from '../access'
import { bodyOf, Refusal, success } from '../replies'
import { findTrainSet } from '../trainSets'
import { cleanItems, itemsOf, projectTypes, spareItems, usualProblem } from './checkItems'

function itemsOfType(type: unknown): string[] {
  const number = Number(type)
  if (number !== 1 && number !== 2) throw new Refusal('检查类别不存在')
  return itemsOf[number]
}

/** What the forms offer to choose from. */
export function dictionaryRoutes(): Hono<Signed> {
  const routes = new Hono<Signed>()

  routes.get('/system/feedback/getCheckTypeStandardDict/:type', c => c.json(success(itemsOfType(c.req.param('type')))))
  routes.get('/system/feedback/sparesOperationProjectList', c => c.json(success(cleanItems)))
  routes.post('/system/supply/getSupplyItems', c => c.json(success(spareItems)))

  routes.post('/system/supply/getCarriages', async c => {
    const { bottomNum } = await bodyOf<{ bottomNum: string }>(c)
    const set = findTrainSet(bottomNum ?? '')
    if (!set?.carriages) throw new Refusal(`车底${bottomNum ?? ''}未维护编组信息`)
    return c.json(success(Array.from({ length: set.carriages }, (_, index) => index + 1)))
  })

  // No screen asks for these.
  routes.post('/system/feedback/getCheckTypeDictKy', c =>
    c.json(success(Object.entries(projectTypes).map(([id, name]) => ({ id, name })))))
  routes.post('/system/feedback/getCheckTypeStandardKyDict', async c =>
    c.json(success(itemsOfType((await bodyOf<{ id: number }>(c)).id))))
  routes.post('/system/feedback/getCheckItemDict', async c =>
    c.json(success(itemsOfType((await bodyOf<{ projectType: number }>(c)).projectType ?? 1))))
  routes.post('/system/feedback/getQuestionDict', async c =>
    c.json(success([usualProblem((await bodyOf<{ checkContent: string }>(c)).checkContent ?? '')])))

  return routes
}
