/*
 * Checks where the price rows come from when the service answers or fails. Each case goes through
 * `window.host`, so the reply handling in `$http` and `dataOf` runs as well.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { FaultOrder, PriceRow } from '../../orders'
import { pricesOf } from './prices'

const labour: PriceRow = { id: 1, dicValue: '人工', formValue: 0 }
/**
 * The amount 1.5 tells the order's stored row apart from a freshly loaded one, which starts at 0.
 */
const former: PriceRow = { ...labour, formValue: '1.5' }

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}))

/**
 * A rejection is turned into its message, so a failing case shows that text in place of the rows.
 */
const ask = (data: unknown, mediaWblxVOList: PriceRow[] | null) => {
  window.host = { send: async () => ({ statusCode: 200, header: {}, data }) }
  return pricesOf({ contractId: 7101, mediaWblxVOList } as FaultOrder).catch((failure: Error) => failure.message)
}

it.each<[what: string, answer: unknown, former: PriceRow[] | null, rows: PriceRow[] | string]>([
  ['starts with zero amounts', { returnCode: '200', data: [{ id: 1, dicValue: '人工' }] }, [former], [labour]],
  ['has no rows if the contract has no prices', { returnCode: '200', data: [] }, [former], []],
  ['uses the rows of the order if the service fails', { returnCode: '500', returnMsg: '合同不存在' }, [former], [former]],
  ['has no rows if the service refuses and the order has none', { returnCode: '500', returnMsg: '合同不存在' }, [], []]
])('%s', async (_, answer, former, rows) => {
  expect(await ask(answer, former)).toEqual(rows)
})
