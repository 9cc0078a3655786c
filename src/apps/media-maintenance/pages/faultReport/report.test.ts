/*
 * Checks the rules of the fault report: the first message for incomplete input, the data that is
 * sent, and when the user's subtype text survives. `of` builds a fault from the small type tree,
 * which then runs through checksOf or reportOf together with the basic fields. As only the first
 * unmet check counts, a row may leave later fields empty too.
 */
import { expect, it } from 'vitest'
import { firstFailure } from '@/composables/checks'
import type { Basics } from '../../components/report/basics'
import { diagnosisOf } from '../../components/report/diagnosis'
import type { FaultType } from '../../faultTypes'
import { checksOf, newFault, reportOf, withDiagnosis, type Fault } from './report'

const type = (dictCode: number | string, dictValue: string, ...children: FaultType[]): FaultType => ({ dictCode, dictLabel: dictValue, dictValue, children })
const post = type('125', '充电桩故障')
/**
 * The empty dictValue makes needsDescription true, so this subtype requires the user's own text.
 */
const other = type(1229, '')
/**
 * Codes are texts in some places and numbers in others, because the rules have to match '122' with
 * 122.
 */
const electronics = type('122', '电子设备故障', type(123, '大屏信息屏故障'), post, other)
const cabinets = type(126, '配电柜故障', type(1261, '漏电保护动作'))

const basics: Basics = {
  date: '2027-01-01',
  unit: { deptId: 3100, deptName: '云州分公司' },
  department: { deptId: 3110, deptName: '云州南站经营部' },
  station: { id: 41001, name: '云州南站' },
  approver: { id: 311002, name: '周文静' }
}
const medium = { mediaNum: 'YZN-HD-001', mediaId: 60001 }
const finding = { faultPhenomenonId: 221, detailCase: '黑屏' }
/**
 * A main type with children already gets a subtype here; one without children, like 128 below,
 * gets none and fails the subtype check.
 */
const of = (mainType: FaultType, more: Partial<Fault> = {}): Fault => ({ ...newFault(), ...diagnosisOf(mainType), finding, ...more })
const done = { urls: ['/1'], unfinished: false }

// A charging post (125 under 122) needs no medium, so that row gets as far as the approver. A
// cabinet still needs its own number although a medium is set.
it.each<[string | undefined, Partial<Basics>, Fault, { unfinished: boolean }]>([
  ['请选择【所属经营部】！', { department: undefined }, newFault(), done],
  ['请选择【故障大类】！', {}, newFault(), done],
  ['请选择【故障小类】！', {}, of(type(128, '其他')), done],
  ['请填写【故障小类】补充内容！', {}, of(electronics, { subtype: other }), done],
  ['请选择【故障现象】！', { medium }, withDiagnosis(of(electronics), diagnosisOf(cabinets)), done],
  ['请填写【设备媒体编号】！', { approver: undefined }, of(electronics), done],
  ['请填写【配电柜编号】！', { medium }, of(cabinets), done],
  ['请选择【提报审核人】！', { approver: undefined }, of(electronics, { subtype: post }), { unfinished: true }],
  ['存在上传中的图片或上传失败的图片，请确认后重新提交！', { medium }, of(electronics), { unfinished: true }],
  [undefined, {}, of(electronics, { subtype: post }), done]
])('the first message is %s', (failure, some, fault, pictures) => {
  expect(firstFailure(checksOf({ ...basics, ...some }, fault, pictures))).toBe(failure)
})

it('sends the number of the cabinet, not of a medium that was chosen before', () => {
  const report = reportOf({ ...basics, medium }, of(cabinets, { cabinet: '3号柜' }), done)
  expect(report).toMatchObject({ deviceCode: '3号柜', mediaId: null, workOrderId: undefined, faultUrls: ['/1'] })
})

it('sends the description of the subtype, and the id of the inspection', () => {
  const report = reportOf({ ...basics, medium }, of(electronics, { subtype: other, subtypeText: '投影仪故障' }), done, 7)
  expect(report).toMatchObject({
    deviceCode: 'YZN-HD-001', mediaId: 60001, faultBigTypeDicId: '122', faultSmallTypeDicId: 1229,
    faultSmallTypeDicValue: '投影仪故障', workType: '投影仪故障', remark: '黑屏', faultPhenomenonId: 221, workOrderId: 7
  })
})

it('clears the description of the subtype only when another subtype is chosen', () => {
  const fault = of(electronics, { subtype: other, subtypeText: '投影仪故障' })
  // The codes are compared: 1229 equals 1229, so a new finding alone keeps the text, while '125'
  // against 1229 clears it.
  expect(withDiagnosis(fault, { ...fault, finding }).subtypeText).toBe('投影仪故障')
  expect(withDiagnosis(fault, { ...fault, subtype: post }).subtypeText).toBe('')
})
