/*
 * Checks how the filter of a list becomes query parameters and how the ticked yes and no
 * checkboxes become one condition. Each row overrides a few fields of a cleared filter, and the
 * expected query is laid over the shared empty parameters.
 */
import { expect, it } from 'vitest'
import { clearFilters, filters, queryOf, verdictOf, type Filter, type Kind } from './filter'

const none = { createTimeBegin: '', createTimeEnd: '', inspectDateBegin: '', inspectDateEnd: '', submitterName: '', stationId: '', companyId: '', deptId: '' }
const subtype = { dictCode: 1261, dictLabel: '漏电保护动作', dictValue: '漏电保护动作' }

it.each<[Kind, Partial<Filter>, object]>([
  [0, {}, { isCheckOk: '', workTypeList: [] }],
  [0, { verdict: true, classes: ['各级干部履职督查'] }, { isCheckOk: 1, workTypeList: ['各级干部履职督查'] }],
  [0, { verdict: false, created: ['2026-12-01', '2026-12-31'] }, { isCheckOk: 0, workTypeList: [], createTimeBegin: '2026-12-01', createTimeEnd: '2026-12-31' }],
  [1, {}, { isTimeout: '' }],
  [1, { verdict: false, subtype, finding: { faultPhenomenonId: 251, detailCase: '柜门无法锁闭' } }, { isTimeout: 0, faultSmallTypeDicId: 1261, faultPhenomenonId: 251 }],
  [1, { place: { unit: { deptId: 3100, deptName: '' }, station: { id: 41001, name: '' } } }, { isTimeout: '', companyId: 3100, stationId: 41001 }]
])('converts the filter of list %i with %j to a query', (kind, some, query) => {
  clearFilters()
  // toEqual ignores keys whose value is undefined. A fault filter without a subtype therefore
  // matches, although queryOf still returns the key faultSmallTypeDicId.
  expect(queryOf(kind, { ...filters[kind], ...some })).toEqual({ ...none, ...query })
})

it.each<[boolean[], boolean | undefined]>([[[true], true], [[false], false], [[true, false], undefined], [[], undefined]])('the checkboxes %j mean %s', (ticked, verdict) => {
  expect(verdictOf(ticked)).toBe(verdict)
})
