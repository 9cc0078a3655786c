/*
 * Exercises the rules for a day of supervision: who may add to or only view its two parts, which
 * message a typed number of workers gets, and how untitled work items are named. The access cases
 * spread their overrides over one shared choice, so a row states just what differs from a writer
 * at 08:00. Dates are fixed texts, so the real clock plays no part.
 */
import { expect, it, test } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { accessTo, numberChecks, titleOf, type SupervisionDay } from './supervision'

const noon = '2024-05-02 12:00:00'
/**
 * The station is a text while the records hold the number 7, so matches depend on comparing both
 * as strings.
 */
const choice = { station: '7', mayWrite: true, cutOff: noon, now: '2024-05-02 08:00:00' }
const record = (supervisionDate: string, more: Partial<SupervisionDay> = {}): SupervisionDay => ({ supervisionDate, stationId: 7, ...more })

// With two records the last one decides, hence "add view". The cut-off is exclusive: at exactly
// 12:00:00 yesterday is read-only. An empty cut-off sorts before every time, so yesterday stays
// closed until it is known.
it.each([
  ['today, without a record', '2024-05-02', [], {}, 'add add'],
  ['today, recorded at another station', '2024-05-02', [record('2024-05-02', { stationId: 8, constructionRecordFlag: 1 })], {}, 'add add'],
  ['today, with the construction closed', '2024-05-02', [record('2024-05-02', { constructionRecordFlag: 1, materialRecordFlag: 0 })], {}, 'view add'],
  ['today, closed by a flag that came as text', '2024-05-02', [record('2024-05-02', { constructionRecordFlag: '1', materialRecordFlag: null })], {}, 'view add'],
  ['today, with two records', '2024-05-02', [record('2024-05-02', { constructionRecordFlag: 1 }), record('2024-05-02', { materialRecordFlag: 1 })], {}, 'add view'],
  ['today, for a reader', '2024-05-02', [record('2024-05-02')], { mayWrite: false }, 'view view'],
  ['today, without a record, for a reader', '2024-05-02', [], { mayWrite: false }, ''],
  ['yesterday', '2024-05-01', [], {}, 'add add'],
  ['yesterday, at the cut-off time', '2024-05-01', [record('2024-05-01')], { now: noon }, 'view view'],
  ['yesterday, without a record, after the cut-off time', '2024-05-01', [], { now: noon }, ''],
  ['yesterday, before the cut-off time is known', '2024-05-01', [], { cutOff: '' }, ''],
  ['the day before yesterday', '2024-04-30', [], {}, ''],
  ['tomorrow', '2024-05-03', [], {}, '']
])('%s', (_, day, days, more, expected) => {
  const { construction, material } = accessTo({ ...choice, day, days, ...more })
  // Missing access is dropped before joining, so an empty text means neither part can be opened.
  expect([construction, material].filter(Boolean).join(' ')).toBe(expected)
})

// The order of the checks picks the message: "1.2.3" has only digits and dots but isn't a number,
// and "2.5" passes the minimum before its dot fails it.
it.each([
  ['', '施工人数不能为空'], ['十人', '施工人数只能输入数字'], ['1.2.3', '施工人数只能输入数字'], ['0', '施工人数最少为1人'], ['2.5', '施工人数必须为整数！'], ['15', undefined], [3, undefined]
])('%s workers: %s', (typed, failure) => {
  expect(firstFailure(numberChecks('施工人数', typed, '人'))).toBe(failure)
})

test('an item without a name gets the title from its position', () => {
  const kinds = [{ dicId: 5, dicValue: '灯箱安装', child: [{ dicId: 51, dicValue: '箱体固定' }, { dicId: 52, dicValue: '线路连接' }] }]
  // The index counts named items too: the second item gets detail 1, and the third, beyond both
  // details, gets the general title.
  expect([{ itemDicValue: '焊接' }, {}, {}].map((item, index) => titleOf(item, index, { dicId: '5' }, kinds))).toEqual(['焊接', '线路连接', '情况说明'])
})
