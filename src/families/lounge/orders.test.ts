/*
 * Checks how an order's status fields become a stage, for the order page and for lists, and when a
 * boarding reminder is due. The helper `order` fills in only the fields that the stage functions
 * read.
 */
import { expect, it, test } from 'vitest'
import { isReminderDue, listedStageOf, stageOf, type TabName } from './orders'

const order = (orderStatus: string, extStatus = '', isRemind = 'N') => ({ orderStatus, extStatus, isRemind })

// The REFUNDED row is the one where the two functions differ: the order page still shows a refund,
// but a list shows no stage.
it.each([
  [order('PAID', 'WAIT_SERVICE'), 'waiting', 'waiting'],
  [order('PAID', 'SERVICING'), 'served', 'served'],
  [order('PAID', 'SERVICING', 'Y'), 'reminded', 'reminded'],
  [order('PAID', 'SERVICE_COMPLETE', 'Y'), 'done', 'done'],
  [order('REFUND_AUDIT', 'WAIT_SERVICE'), 'refunding', 'refunding'],
  [order('REFUNDED'), 'refunding', undefined],
  [order('CANCELED', 'WAIT_SERVICE'), undefined, undefined]
])('%o is %s, and %s on the list', (fields, stage, listed) => {
  expect(stageOf(fields)).toBe(stage)
  expect(listedStageOf(fields, '服务中')).toBe(listed)
})

test('on the tab "已提醒", all orders count as reminded', () => {
  expect((['全部', '已提醒'] as TabName[]).map(tab => listedStageOf(order('PAID', 'SERVICING'), tab))).toEqual(['served', 'reminded'])
})

it.each([
  ['2024-05-01 08:30', 'N', true],
  ['2024-05-01 08:30', 'Y', false],
  ['2024-05-01 09:00:00', 'N', false],
  ['', 'N', false],
  ['稍后', 'N', false]
])('a reminder for "%s", sent %s: due %s', (boardedRemindTime, isRemind, due) => {
  // Months count from 0, so this is 1 May 2024, 08:45 local time: 08:30 has passed, 09:00 hasn't.
  expect(isReminderDue({ boardedRemindTime, isRemind }, new Date(2024, 4, 1, 8, 45).getTime())).toBe(due)
})
