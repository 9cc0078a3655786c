/*
 * Checks the rules of the inspection report: the order of the messages, the areas shown for the
 * chosen classes, the data that is sent, and the input restored from a rejected order. The
 * fixtures describe one valid report, and each row breaks it at one or more points. Pictures are
 * plain objects with the three properties the rules read, so nothing is uploaded here.
 */
import { expect, it } from 'vitest'
import { firstFailure } from '@/composables/checks'
import type { Basics } from '../../components/report/basics'
import type { DailyInspectionOrder } from '../../orders'
import { cabinetPatrol, powerBankPatrol, screenPatrol } from '../../workClasses'
import {
  checksOf, findingsOf, newFindings, pictureGroups, reportOf, shownAreas, type Findings, type KnownFault, type Pictures, type PicturesOf
} from './report'

/**
 * A picture that is chosen but not stored yet: the list has an item, so checks for a required
 * picture pass, but the check for unfinished uploads fails.
 */
const waiting: Pictures = { list: [1], urls: [], unfinished: true }
const stored = (...urls: string[]): Pictures => ({ list: urls, urls, unfinished: false })
/**
 * Fills every group, because checksOf goes through all of them and reportOf reads the urls of each
 * area.
 */
const pictures = (some: Partial<PicturesOf> = {}) =>
  ({ ...Object.fromEntries(pictureGroups.map(group => [group, stored()])), ...some }) as PicturesOf

/**
 * Leaving out `fixed` means that the inspector hasn't answered, which is different from false.
 */
const fault = (faultOrderId: number, fixed?: boolean) => ({ faultOrderId, operationOrderId: null, fixed }) as KnownFault

const basics: Basics = {
  date: '2027-01-01',
  unit: { deptId: 3100, deptName: '云州分公司' },
  department: { deptId: 3110, deptName: '云州南站经营部' },
  station: { id: 41001, name: '云州南站' },
  approver: { id: 311002, name: '周文静' }
}
const findings: Findings = { ...newFindings(), classes: [cabinetPatrol] }
const unreported: Findings = { ...findings, otherCase: '画面遮挡' }
const medium = { mediaNum: 'YZN-HD-001', mediaId: 60001 }
const cabinet = pictures({ electric: stored('/a') })
const withOther = { ...cabinet, other: stored('/b') }

// Rows with two gaps pin the order: the approver is asked for before the waiting led picture is
// mentioned. The powerbank row shows that an area hidden from our own inspectors still blocks
// sending. In the last row, false counts as an answer, so only fault 2 fails.
it.each<[string, Partial<Basics>, Findings, PicturesOf, KnownFault[]]>([
  ['请选择【业务单位】！', { unit: undefined, department: undefined }, findings, cabinet, []],
  ['请选择【所属部门】！', { department: undefined, station: undefined }, findings, cabinet, []],
  ['请选择【巡检车站】！', { station: undefined }, newFindings(), cabinet, []],
  ['请选择【巡检作业分类】！', { approver: undefined }, newFindings(), cabinet, []],
  ['请上传【配电柜巡检图片】！', {}, findings, pictures(), []],
  ['请上传【其他情况图片】！', {}, unreported, cabinet, []],
  ['请选择【媒体编号】！', {}, unreported, withOther, []],
  ['请填写【是否影响发布效果】！', { medium }, unreported, withOther, []],
  ['请填写【其他情况说明】！', { medium }, { ...unreported, otherCase: '其他' }, withOther, []],
  // The service can return a manager without an id.
  ['请选择【提报审核人】！', { approver: { id: '', name: '周文静' } }, findings, { ...cabinet, led: waiting }, []],
  ['存在上传中的图片或上传失败的图片，请确认后重新提交！', {}, findings, { ...cabinet, powerbank: waiting }, [fault(1)]],
  ['请检查【站内故障反馈】故障情况是否勾选！', {}, findings, cabinet, [fault(1, false), fault(2)]]
])('the first message is %s', (failure, some, findings, pictures, faults) => {
  expect(firstFailure(checksOf({ ...basics, ...some }, findings, pictures, faults))).toBe(failure)
})

it('requires no details of a case that has already been reported', () => {
  expect(firstFailure(checksOf(basics, { ...unreported, reported: true }, cabinet, [fault(1, false)]))).toBeUndefined()
})

/**
 * In the order of the keys of `areas`, which shownAreas keeps. The electric area comes just before
 * the last one, hence the slice in the second row below.
 */
const always = ['led', 'room', 'platform', 'departure', 'arrive', 'table', 'otheraddress']
it.each<[string[], boolean, string[]]>([
  [[], false, always],
  [[cabinetPatrol], false, [...always.slice(0, -1), 'electric', 'otheraddress']],
  [[], true, []],
  [[powerBankPatrol], true, ['powerbank', 'extinguisher']],
  [[screenPatrol], true, ['room', 'departure', 'arrive', 'otheraddress']]
])('the classes %j show the right areas (third party: %s)', (classes, thirdParty, areas) => {
  expect(shownAreas(classes, thirdParty)).toEqual(areas)
})

it('sends the input, without the pictures of classes that are not chosen', () => {
  // The electric area has a class for our own inspectors that isn't chosen here, so '/hidden' is
  // dropped. The powerbank area has no class for them at all, so clearedAreas skips it and
  // '/from-before' is still sent.
  const report = reportOf({
    basics: { ...basics, medium },
    findings: { ...newFindings(), classes: ['经营部日常广告媒体巡查', '各级干部履职督查'], result: '设备故障', otherCase: '画面遮挡', affectsDisplay: true },
    address: '云州南站',
    pictures: pictures({ led: stored('/1', '/2'), electric: stored('/hidden'), powerbank: stored('/from-before'), other: stored('/3') }),
    faults: [fault(7, true), fault(8, false)],
    thirdParty: false
  })
  expect(report).toMatchObject({
    id: '', inspectDate: '2027-01-01', companyId: 3100, deptName: '云州南站经营部', stationId: 41001, reviewerId: 311002, address: '云州南站',
    workType: '经营部日常广告媒体巡查,各级干部履职督查', isCheckOk: 0, otherType: '画面遮挡', reportFlag: false, influencePublishResultFlag: true, ...medium,
    ledUrls: ['/1', '/2'], electricUrls: [], powerBankUrls: ['/from-before'], otherUrls: ['/3'],
    feedbackList: [{ fixFlag: true, operationOrderId: null, faultOrderId: 7 }, { fixFlag: false, operationOrderId: null, faultOrderId: 8 }]
  })
})

it('restores a rejected report', () => {
  // screenPatrol isn't among the classes of our own inspectors, so it is filtered out. Any
  // isCheckOk other than 1 restores the faulty result, here 2.
  const order = { workOrderId: 9, workType: `${screenPatrol},${cabinetPatrol}`, isCheckOk: 2, otherType: '其他', otherRemark: '堆放材料', reportFlag: true }
  expect(findingsOf(order as DailyInspectionOrder, false)).toEqual({
    workOrderId: 9, classes: [cabinetPatrol], result: '设备故障', otherCase: '其他', reported: true, affectsDisplay: false, remark: '堆放材料'
  })
})

it('uses the defaults of a new report for values missing in a rejected one', () => {
  const order = { workOrderId: 9, workType: null, isCheckOk: 1, otherType: null, otherRemark: null, reportFlag: null }
  // Splitting the missing workType gives one empty name, which the filter removes. affectsDisplay
  // becomes false instead of staying undefined, so a restored report counts as answered.
  expect(findingsOf(order as unknown as DailyInspectionOrder, false)).toEqual({ ...newFindings(), workOrderId: 9, affectsDisplay: false })
})
