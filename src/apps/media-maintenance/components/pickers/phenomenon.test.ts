/*
 * Checks that `findingOf` and `draftOf` are inverse: a draft becomes an id with one joined text,
 * and that text becomes the same draft again. Other cases cover the messages for missing input,
 * the looser rules for filters and a stored phenomenon that is gone. The fixtures have one
 * phenomenon for each `cssClass`, which decides what the user must enter.
 */
import { expect, it } from 'vitest'
import type { Phenomenon } from '../../faultTypes'
import { draftOf, emptyDraft, findingOf, type Draft } from './phenomenon'

/**
 * The label also serves as `dictValue`, because `findingOf` takes the label of the phenomenon but
 * the value of the part.
 */
const phenomenon = (dictCode: number, dictLabel: string, cssClass: Phenomenon['cssClass'], children: Phenomenon[] = []): Phenomenon =>
  ({ dictCode, dictLabel, dictValue: dictLabel, cssClass, children })

const plain = phenomenon(211, '整箱不亮', '0')
const left = phenomenon(2121, '左侧不亮', '0')
const elsewhere = phenomenon(2125, '其他位置', '2')
const parts = phenomenon(212, '局部不亮', '1', [left, elsewhere])
const damage = phenomenon(214, '箱体损坏', '2')
/**
 * Has children, yet no part is asked for, since class '3' wants three measured values.
 */
const phases = phenomenon(253, '三相电压不平衡', '3', [left, left, left])
const all = [plain, parts, damage, phases]

const draft = (phenomenon: Phenomenon, more: Partial<Draft> = {}): Draft => ({ ...emptyDraft(phenomenon), ...more })

it.each<[string, Draft, number, string]>([
  ['a plain phenomenon', draft(plain), 211, '整箱不亮'],
  ['a phenomenon with a part', draft(parts, { part: left }), 2121, '局部不亮——左侧不亮'],
  ['a part described in a text', draft(parts, { part: elsewhere, text: '顶角' }), 2125, '局部不亮——顶角'],
  ['a description that contains the separator', draft(damage, { text: '边框开裂——已围挡' }), 214, '箱体损坏——边框开裂——已围挡'],
  ['three measured values', draft(phases, { values: ['220', '221', '219'] }), 253, '三相电压不平衡——220——221——219']
])('joins %s into one text, and splits it again', (_, entered, faultPhenomenonId, detailCase) => {
  const finding = { faultPhenomenonId, detailCase }
  expect(findingOf(entered, true)).toEqual(finding)
  // `toEqual` ignores undefined properties, so a restored `part: undefined` equals a draft without
  // `part`. In the row with the separator in the text, the split gives three pieces; the first is
  // dropped and the other two are joined again.
  expect(draftOf(all, finding)).toEqual(entered)
})

it.each<[Draft, boolean, string]>([
  [emptyDraft(), true, '请选择故障类别'],
  [draft(parts), true, '请选择故障现象'],
  [draft(parts), false, '请选择故障现象'],
  [draft(parts, { part: elsewhere }), true, '请填写故障现象'],
  [draft(damage), true, '请填写故障现象'],
  [draft(phases, { values: ['220', '', '219'] }), true, '请填写三相测量值']
])('names the missing input (%#)', (entered, detailed, failure) => {
  expect(findingOf(entered, detailed)).toBe(failure)
})

// Without `detailed`, a part that would need a text contributes its own value instead, as in
// '局部不亮——其他位置'.
it.each<[Draft, string]>([
  [draft(damage), '箱体损坏'],
  [draft(phases), '三相电压不平衡'],
  [draft(parts, { part: elsewhere }), '局部不亮——其他位置']
])('requires no text or values in a filter (%#)', (entered, detailCase) => {
  expect(findingOf(entered, false)).toMatchObject({ detailCase })
})

it('selects the first phenomenon if the stored one no longer exists', () => {
  expect(draftOf(all, { detailCase: '亮度不足', faultPhenomenonId: 219 })).toEqual(draft(plain))
})
