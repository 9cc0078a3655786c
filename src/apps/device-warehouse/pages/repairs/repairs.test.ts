/*
 * Covers grouping rows into repairs, searching parts, naming faults, and the life of a submission
 * key. The key test depends on the order of its mocked random numbers and replies, which are used
 * up one by one.
 */
import { expect, test, vi } from 'vitest'
import { groupRepairs, newKey, reasonTypeDic, searchParts, withUniqueKey } from './repairs'

test('only consecutive rows with the same number become one repair', () => {
  const row = (work_order_id: number, item_name?: string) => ({ work_order_id, item_name })
  const repairs = groupRepairs([row(1, '磁控管'), row(1, '保险丝'), row(2), row(1, '门钩')])
  expect(repairs.map(({ work_order_id, parts }) => [work_order_id, parts.map(part => part.item_name)])).toEqual([
    [1, ['磁控管', '保险丝']], [2, [undefined]], [1, ['门钩']]
  ])
})

test('parts are found by name, class or model, in upper or lower case', () => {
  const parts = [{ itemName: '磁控管', modelNumbers: '2M219J' }, { itemName: '保险丝', itemClass: 'AC250V' }, {}]
  expect(searchParts(parts, '2m2')).toEqual([parts[0]])
  expect(searchParts(parts, 'ac')).toEqual([parts[1]])
  // An empty word also matches the part without any texts.
  expect(searchParts(parts, '')).toEqual(parts)
})

test('a key consists of the warehouse, the time and a random number', () => {
  // Months count from 0, so 2 is March and appears as 03 in the key.
  const moment = new Date(2024, 2, 5, 9, 7, 3)
  expect(newKey('W01', moment, 0)).toBe('W01—20240305090703-1')
  expect(newKey('W01', moment, 0.99999)).toBe('W01—20240305090703-10000')
})

test('a repair keeps its key until the service replies, and a changed repair gets a new one', async () => {
  // Each new key takes one number: 0.1 ends in 1001, 0.2 in 2001 and 0.3 in 3001.
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.1).mockReturnValueOnce(0.2).mockReturnValueOnce(0.3)
  const answer = (data: unknown) => ({ statusCode: 200, data, header: {} })
  const send = vi.fn()
    .mockRejectedValueOnce(new Error('no answer')).mockResolvedValueOnce(answer('<html>504')).mockRejectedValueOnce(new Error('no answer'))
    .mockResolvedValue(answer({ code: 500 }))
  // All five calls must share this one function, because it holds the open key. The first three
  // get no code back and keep 1001. The changed text gets 2001; code 500 then closes that key, so
  // the same text gets 3001.
  const file = withUniqueKey(send)
  for (const memo of ['磁控管', '磁控管', '磁控管', '转盘', '转盘']) await file({ storageCode: 'W01', jsonString: memo } as never).catch(() => {})
  expect(send.mock.calls.map(([{ uniqueKey }]) => uniqueKey.split('-').at(-1))).toEqual(['1001', '1001', '1001', '2001', '3001'])
})

test('only the ten fault codes have a name', () => {
  // Null and "" need their own check, since `Number` turns both into 0, the code of "无".
  expect([0, '9', 10, -1, null, '', undefined, 'x'].map(reasonTypeDic)).toEqual(['无', '其他', undefined, undefined, undefined, undefined, undefined, undefined])
})
