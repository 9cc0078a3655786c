/*
 * Keeps at most one train set bound to each user and suggests train numbers for a train set. The
 * list is created by each call of bindingRoutes and shared by its handlers; the token of the
 * asking user decides which binding is seen, added or removed. Another train set can be added only
 * after the old binding is deleted.
 */
import { demand, post, refuse, type Route } from '../../framework'
import { findTrainSet } from './trainSets'
import { tokens } from './users'

/** A train set bound to a user of the passenger section. */
interface Binding {
  id: number
  token: string
  bottomNo: string
  trainCode: string
  trainHouse: string
}

export function bindingRoutes(): Route[] {
  const bindings: Binding[] = [
    { id: 701, token: tokens.passengerSection, bottomNo: 'CRH380A-2641', trainCode: 'G1025', trainHouse: '临江动车所' }
  ]

  return [
    post('/bottomMapping/getMapping', (_, { token }) => {
      const binding = bindings.find(binding => binding.token === token)
      if (!binding) return null
      // The token identifies the owner and stays out of the reply.
      const { token: _token, ...record } = binding
      return record
    }),

    // No suggestion while the text matches several train sets.
    post<Binding>('/bottomMapping/findTrain', ({ bottomNo }) => {
      const set = findTrainSet(bottomNo ?? '')
      // filter makes a new array, so reverse doesn't change the train set's own list.
      return set
        ? { trainCodeList: set.trainCodes.filter(Boolean).reverse(), trainHouse: set.trainHouse }
        : { trainCodeList: [], trainHouse: '' }
    }),

    post<Binding>('/bottomMapping/add', 'cleaning:bottomMapping:add', ({ bottomNo, trainCode, trainHouse }, { token }) => {
      const set = findTrainSet(demand(bottomNo, '请输入车底号')) ?? refuse(`车底号${bottomNo}不存在，请输入完整的车底号`)
      const former = bindings.find(binding => binding.token === token)
      if (former) refuse(`您已绑定车底${former.bottomNo}，请先解绑`)
      // The id is one above the highest stored, or 701 with an empty list. A missing train number
      // is refused while the record is being built, before push stores anything.
      bindings.push({
        id: Math.max(700, ...bindings.map(binding => binding.id)) + 1,
        token,
        bottomNo: set.bottomNo,
        trainCode: demand(trainCode, '请输入车次号').trim().toUpperCase(),
        trainHouse: trainHouse || set.trainHouse
      })
    }),

    post<Binding>('/bottomMapping/delete', 'cleaning:bottomMapping:delete', ({ id }, { token }) => {
      const index = bindings.findIndex(binding => binding.id === id && binding.token === token)
      if (index < 0) refuse('该车底已解绑，请刷新后重试')
      bindings.splice(index, 1)
    })
  ]
}
