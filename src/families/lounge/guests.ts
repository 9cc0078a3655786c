/*
 * Prepares the guest rows of a lounge order and lists the checks for its form. `withAllGuests`
 * fills the list up to `count`, so that `checks` also asks for guests not entered yet.
 */
import { validators } from '@/common/utils/validators'
import type { Checks } from '@/composables/checks'
import type { Lounge } from './lounge'
import type { LoungeOrder } from './orders'

/** Adds empty rows for guests who haven't been entered yet. */
export function withAllGuests(order: LoungeOrder): LoungeOrder {
  const entered = order.vipRoomOrderCustomerList ?? []
  // A count of 3 with one entered gives 2; a count of 0 gives -1, raised to 0, so entered guests
  // stay.
  const missing = Math.max(0, order.count - entered.length)
  return { ...order, vipRoomOrderCustomerList: [...entered, ...Array.from({ length: missing }, () => ({ customerName: '', idNo: '' }))] }
}

export const checks = (
  { vipRoomOrderCustomerList, contactPhone, seatCode, boardedRemindTime }: Pick<LoungeOrder, 'vipRoomOrderCustomerList' | 'contactPhone' | 'seatCode' | 'boardedRemindTime'>,
  { strict }: Pick<Lounge, 'strict'>
): Checks => [
  ...vipRoomOrderCustomerList.flatMap(({ customerName, idNo }, index): Checks => {
    const guest = `乘车人${index + 1}`
    const row = `证件号${index + 1}`
    // The empty check precedes the validator, so a blank number is reported as missing, not as
    // incorrect.
    return [
      [customerName, `请填写${guest}姓名!`, guest],
      [idNo, `请填写${guest}证件号!`, row],
      [validators.checkIDCard(idNo ?? ''), `${guest}的证件号不正确!`, row]
    ]
  }),
  [validators.phone(contactPhone ?? ''), '联系人手机号不正确!', '手机号'],
  ...(strict ? [[seatCode, '请输入座位号!', '座位'], [boardedRemindTime, '请选择提醒时间!', '提醒时间']] as const : [])
]
