import { Hono } from 'hono'
import { only, type Signed } from './access'
import { bodyOf, demand, Refusal, success } from './replies'
import { findTrainSet } from './trainSets'
import { tokens } from './users'

/** The train set that a user of the passenger section looks after. */
interface Binding {
  id: number
  token: string
  bottomNo: string
  trainCode: string
  trainHouse: string
}

export function bindingRoutes(): Hono<Signed> {
  const routes = new Hono<Signed>()
  const bindings: Binding[] = [
    { id: 701, token: tokens.passengerSection, bottomNo: 'CRH380A-2641', trainCode: 'G1025', trainHouse: '临江动车所' }
  ]

  routes.post('/bottomMapping/getMapping', c => {
    const binding = bindings.find(({ token }) => token === c.get('user').token)
    if (!binding) return c.json(success(null))
    const { id, bottomNo, trainCode, trainHouse } = binding
    return c.json(success({ id, bottomNo, trainCode, trainHouse }))
  })

  // While several train sets still fit what was typed, there is nothing to suggest.
  routes.post('/bottomMapping/findTrain', async c => {
    const set = findTrainSet((await bodyOf<{ bottomNo: string }>(c)).bottomNo ?? '')
    return c.json(success(set
      ? { trainCodeList: set.trainCodes.filter(Boolean).reverse(), trainHouse: set.trainHouse }
      : { trainCodeList: [], trainHouse: '' }))
  })

  routes.post('/bottomMapping/add', only('cleaning:bottomMapping:add'), async c => {
    const { bottomNo, trainCode, trainHouse } = await bodyOf<Binding>(c)
    const { token } = c.get('user')
    const set = findTrainSet(demand(bottomNo, '请输入车底号'))
    if (!set) throw new Refusal(`车底号${bottomNo}不存在，请输入完整的车底号`)
    const former = bindings.find(binding => binding.token === token)
    if (former) throw new Refusal(`您已绑定车底${former.bottomNo}，请先解绑`)
    bindings.push({
      id: Math.max(700, ...bindings.map(binding => binding.id)) + 1,
      token,
      bottomNo: set.bottomNo,
      trainCode: demand(trainCode, '请输入车次号').trim().toUpperCase(),
      trainHouse: trainHouse || set.trainHouse
    })
    return c.json(success(null))
  })

  routes.post('/bottomMapping/delete', only('cleaning:bottomMapping:delete'), async c => {
    const { id } = await bodyOf<Binding>(c)
    const index = bindings.findIndex(binding => binding.id === id && binding.token === c.get('user').token)
    if (index < 0) throw new Refusal('该车底已解绑，请刷新后重试')
    bindings.splice(index, 1)
    return c.json(success(null))
  })

  return routes
}
