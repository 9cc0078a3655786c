/*
 * Makes up twelve monthly payslips and hands them out four at a time, newest first. Nothing is
 * stored: each call of payPage rebuilds the list from the current date and finds its place by the
 * period, a text such as 202403. The amounts depend only on a payslip's place in the list.
 */
import type { Payout, PayRecord, Payslip } from '@/apps/pay-slips/payslips'
import { dayText } from '../../framework'

const PAGES = 3
const ON_PAGE = 4

const amount = (value: number) => value.toFixed(2)
const item = (name: string, value: number) => ({ name, pay: amount(value), type: 'number' as const })

function payout(time: number, wages: number): Payout {
  const allowance = 680 + (wages % 300)
  // Equals the three deductions below (0.08 + 0.02 + 0.005), so the total agrees with the items:
  // wages of 5200 give 5200 + 780 - 546 = 5434.00.
  const taken = wages * 0.105
  return {
    time,
    currency: 'CNY',
    cats: [
      { catalog: '_PERIOD', items: [{ name: '薪资期间', pay: '', type: 'string' }] },
      { catalog: '_TOTAL', items: [item('实发合计', wages + allowance - taken)] },
      { catalog: '应发项目', items: [item('岗位工资', wages), item('乘务津贴', allowance), item('夜间乘务及节假日值乘补贴', 0)] },
      { catalog: '代扣项目', items: [item('基本养老保险', wages * 0.08), item('基本医疗保险', wages * 0.02), item('失业保险', wages * 0.005)] },
      { catalog: '备注', items: null }
    ]
  }
}

/** Starts with the month before last. One month was paid in two parts, one not at all. */
const payslips = (): Payslip[] => Array.from({ length: PAGES * ON_PAGE }, (_, index) => {
  const now = new Date()
  const period = dayText(new Date(now.getFullYear(), now.getMonth() - 2 - index, 1)).slice(0, 7).replace('-', '')
  const wages = 5200 + ((index * 137) % 900)
  const times = index === 1 ? [payout(1, wages), payout(2, 800)] : [payout(1, wages)]
  return { period, year: Number(period.slice(0, 4)), month: Number(period.slice(4)), data: index === 3 ? [] : [{ name: '客运服务公司', times }] }
})

/** Returns the page of payslips that follows a period, or the first page. */
export function payPage(after: string): PayRecord {
  const all = payslips()
  // An empty or unknown period gives -1 + 1 = 0, the first page. A period at index 3 gives 4, so
  // the next page holds 4 to 7.
  const start = all.findIndex(({ period }) => period === after) + 1
  const datas = all.slice(start, start + ON_PAGE)
  return { datas, hasMore: start + ON_PAGE < all.length ? 'Y' : 'N', basePeriod: all[0]!.period }
}
