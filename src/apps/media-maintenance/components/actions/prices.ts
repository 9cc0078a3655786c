import { accepted } from '@/api/returnCode'
import { $http } from '../../app'
import type { Id, PriceRow } from '../../orders'

/** All that a contract prices, with no amounts yet. A contract without a price list has nothing to fill in. */
export async function pricesOf(contractId: Id | null): Promise<PriceRow[]> {
  const reply = await $http.getPriceConfigByContractId({ contractId })
  return accepted(reply) ? (reply.data.data ?? []).map(row => ({ ...row, formValue: 0 })) : []
}
