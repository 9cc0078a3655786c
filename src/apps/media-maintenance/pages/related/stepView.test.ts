/*
 * Checks which view a step of a fault order gets, and which additional fields of a special step
 * are listed as text.
 */
import { expect, it } from 'vitest'
import { extrasOf, viewOf } from './stepView'

// specialFlag takes precedence over the status: OPERATION_ORDER gives 'special' with it and
// 'repair' without. An unknown status falls back to 'approval'.
it.each([
  ['OPERATION_ORDER', { specialFlag: true }, 'special'],
  ['ENGE_CHECK', { attitude: '1' }, 'engineering'],
  ['OPERATION_ORDER', { id: 7 }, 'repair'],
  ['CHANGE_ADS_DONE', null, 'poster'],
  ['EMPTY', undefined, 'approval']
])('a step with status %s and result %j has the view %s', (processStatus, resultJson, view) => {
  expect(viewOf({ processStatus, resultJson })).toBe(view)
})

it('a special step shows all fields except the usual ones', () => {
  const usual = { id: 7, remark: '同意', attitude: '1', specialFlag: true }
  expect(extrasOf({ resultJson: { ...usual, 处置方式: '换刊处置', 天数: 2, 材料: [{ 名称: '灯箱布', 数量: 2 }, { 名称: '卡扣', 数量: null }] } }))
    .toEqual([['处置方式', '换刊处置'], ['天数', '2'], ['材料', '名称：灯箱布，数量：2\n名称：卡扣，数量：']])
  expect(extrasOf({ resultJson: usual })).toEqual([])
})
