import { dataOf } from '@/api/reply'
import { $http } from '../../app'
import type { FaultOrder, PriceRow } from '../../orders'

/**
 * All that the contract of an order prices, with no amounts yet. Only the service can say that there is nothing to fill
 * in; while it does not answer, the rows count that the order has from before.
 */
export async function pricesOf({ contractId, mediaWblxVOList: former }: FaultOrder): Promise<readonly PriceRow[]> {
  try {
    return (await dataOf($http.getPriceConfigByContractId({ contractId })) ?? []).map(row => ({ ...row, formValue: 0 }))
  } catch (error) {
    if (former?.length) return former
    throw error
  }
}
