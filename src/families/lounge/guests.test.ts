/*
 * Checks the guest rows and the order in which a lounge form reports what is missing. Each case
 * overrides a few fields of one complete order and compares the first message under strict and
 * lenient rules.
 */
import { expect, it, test } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { checks, withAllGuests } from './guests'
import type { LoungeOrder } from './orders'

const guest = { customerName: '周佳宁', idNo: '11010519491231002X' }
const complete = { vipRoomOrderCustomerList: [guest], contactPhone: '13871520400', seatCode: '03车12A', boardedRemindTime: '2024-05-01 08:30' }

test('there is a row for each guest', () => {
  // With one guest entered, a count of 3 adds two rows; a count of 0 must not drop the entered
  // one.
  const rows = (count: number) => withAllGuests({ count, vipRoomOrderCustomerList: [guest] } as LoungeOrder).vipRoomOrderCustomerList
  expect([rows(3).length, rows(1).length, rows(0).length]).toEqual([3, 1, 1])
})

// Several cases also blank a later field, which proves that the earlier check is reported first.
it.each([
  ['a name', { vipRoomOrderCustomerList: [guest, { customerName: '', idNo: '' }], contactPhone: '' }, '请填写乘车人2姓名!', '请填写乘车人2姓名!'],
  ['a number', { vipRoomOrderCustomerList: [{ ...guest, idNo: '' }] }, '请填写乘车人1证件号!', '请填写乘车人1证件号!'],
  ['a wrong check character', { vipRoomOrderCustomerList: [{ ...guest, idNo: '110105194912310021' }], contactPhone: '' }, '乘车人1的证件号不正确!', '乘车人1的证件号不正确!'],
  ['a phone', { contactPhone: '10871520400', seatCode: '' }, '联系人手机号不正确!', '联系人手机号不正确!'],
  ['a seat', { seatCode: '', boardedRemindTime: '' }, '请输入座位号!', undefined],
  ['a reminder', { boardedRemindTime: '' }, '请选择提醒时间!', undefined],
  ['nothing', {}, undefined, undefined]
])('missing %s', (_, changes, strict, lenient) => {
  // The results come in the order strict, lenient.
  expect([true, false].map(strict => firstFailure(checks({ ...complete, ...changes }, { strict })))).toEqual([strict, lenient])
})
