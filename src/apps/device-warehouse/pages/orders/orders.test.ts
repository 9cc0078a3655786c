/*
 * Checks how the tab and an order's states select its label, how the application's JSON text is
 * unpacked for the order page, and how its pictures are listed. States may arrive as numbers or
 * texts, and unreadable applications must still give an order that opens.
 */
import { expect, test } from 'vitest'
import { applicationPictures, orderState, toOpenedOrder, type Tab } from './orders'

test.each<[Tab, object, string | undefined]>([
  [0, { dealState: 0 }, '待审核'],
  [0, { dealState: 0, remindMark: 1 }, '待审核(催单)'],
  [0, { dealState: '0', remindMark: '1' }, '待审核(催单)'],
  [0, { dealState: 1, remindMark: 1 }, undefined],
  [1, { checkState: 0 }, '处理中'],
  [1, { checkState: 1 }, '待交接'],
  [1, { checkState: '1' }, '待交接'],
  [1, { checkState: null }, undefined],
  [1, { checkState: -1 }, undefined],
  [2, { dealState: -1, checkState: 1 }, '失败'],
  [2, { dealState: -1, checkState: 0 }, undefined],
  [2, { dealState: 0, checkState: -1 }, '拒单'],
  [2, { dealState: 1, checkState: -1 }, '成功'],
  [2, { dealState: 0, checkState: 0 }, '工单关闭'],
  [2, { dealState: 0, checkState: 1 }, '工单关闭']
])('on tab %s, %j is shown as %s', (tab, states, text) => {
  expect(orderState(tab, { workOrderNo: '1', ...states })?.text).toBe(text)
})

test.each([
  ['{"memo":"门关不上","image":"a,b"}', { memo: '门关不上', bximg: 'a,b' }],
  ['{"memo":null}', { memo: '', bximg: '' }],
  ['{"memo":"半', { memo: '', bximg: '' }],
  ['null', { memo: '', bximg: '' }],
  [undefined, { memo: '', bximg: '' }]
])('an order can be opened with the application %s', (json, application) => {
  // Tab 0 gives the id 200. `json` must be gone from the result, replaced by `memo` and `bximg`.
  expect(toOpenedOrder({ workOrderNo: '1', json }, 0)).toEqual({ workOrderNo: '1', id: 200, ...application })
})

test('at most five pictures are shown', () => {
  // The cut to five comes before empty addresses are dropped: a, "", c, d, e leaves four, and f
  // doesn't move up.
  expect(applicationPictures('a,,c,d,e,f')).toEqual(['a', 'c', 'd', 'e'])
  expect(applicationPictures(['a', 'b'])).toEqual(['a', 'b'])
  expect(['', 'undefined', undefined].map(applicationPictures)).toEqual([[], [], []])
})
