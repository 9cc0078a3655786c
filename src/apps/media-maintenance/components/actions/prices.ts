import { hasNoAnswer, tellFailure } from '@/api/failure'
import { dataOf } from '@/api/reply'
import { $http } from '../../app'
import type { FaultOrder, PriceRow } from '../../orders'

/**
 * Loads the items that the order's contract has prices for, with zero amounts. If loading fails, uses the rows stored in
 * the order, if any. If the service refuses, the report goes out without prices.
 */
export async function pricesOf({ contractId, mediaWblxVOList: former }: FaultOrder): Promise<readonly PriceRow[]> {
  try {
    return (await dataOf($http.getPriceConfigByContractId({ contractId })) ?? []).map(row => ({ ...row, formValue: 0 }))
  } catch (error) {
    if (former?.length) return former
    if (hasNoAnswer(error)) throw error
    tellFailure(error)
    return []
  }
}
