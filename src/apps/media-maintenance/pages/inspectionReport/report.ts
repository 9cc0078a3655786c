import { sameCode } from '@/common/utils/codes'
import type { Checks } from '@/composables/checks'
import { basicFields, type Basics } from '../../components/report/basics'
import { areas, noOtherCase, type Area, type DailyInspectionOrder, type Id, type StationFault } from '../../orders'
import { cabinetPatrol, ownClasses, powerBankPatrol, screenPatrol, thirdPartyClasses } from '../../workClasses'

/** The rules of the daily inspection's report: what it asks for, in which order it is checked, and what is sent. */

export const inOrder = '设备运行正常'
export const faulty = '设备故障'

/** Other cases that may harm the published picture, and those that need words. */
const harmful = ['画面遮挡', '设备移位']
const told = ['设备外接', '其他']
export const otherCases = [noOtherCase, ...harmful, ...told]

/** What the user has entered, beside the basics and the pictures. */
export interface Findings {
  /** The order that is inspected again; empty for a new one. */
  workOrderId: Id
  classes: string[]
  result: string
  otherCase: string
  reported: boolean
  harms?: boolean
  remark: string
}

/** A fault of the station, with what the inspector found of it. */
export type KnownFault = Omit<StationFault, 'fixFlag'> & { fixed?: boolean }

/** As far as the rules need to know the pictures of one group. */
export interface Pictures {
  list: readonly unknown[]
  urls: readonly string[]
  unfinished: boolean
}
export type PictureGroup = Area | 'other'
export type PicturesOf = Record<PictureGroup, Pictures>

interface PhotoRule {
  most: number
  /** How the report names the pictures. */
  field: string
  /** The class of work for which inspectors are asked for them; true for any. */
  own?: true | string
  thirdParty?: string
}

const photoRules: Record<Area, PhotoRule> = {
  led: { most: 20, field: 'ledUrls', own: true },
  room: { most: 50, field: 'roomUrls', own: true, thirdParty: screenPatrol },
  platform: { most: 20, field: 'platformUrls', own: true },
  departure: { most: 20, field: 'departureUrls', own: true, thirdParty: screenPatrol },
  arrive: { most: 50, field: 'arriveUrls', own: true, thirdParty: screenPatrol },
  table: { most: 20, field: 'tableUrls', own: true },
  electric: { most: 20, field: 'electricUrls', own: cabinetPatrol },
  otheraddress: { most: 20, field: 'otherAddressesUrls', own: true, thirdParty: screenPatrol },
  powerbank: { most: 10, field: 'powerBankUrls', thirdParty: powerBankPatrol },
  extinguisher: { most: 10, field: 'extinguisherUrls', thirdParty: powerBankPatrol }
}

const areaNames = Object.keys(areas) as Area[]
export const pictureGroups: PictureGroup[] = [...areaNames, 'other']
export const mostPictures = (group: PictureGroup): number => (group === 'other' ? 20 : photoRules[group].most)

export const classesFor = (thirdParty: boolean): string[] => (thirdParty ? thirdPartyClasses : ownClasses)

const wantedFor = (area: Area, thirdParty: boolean) => photoRules[area][thirdParty ? 'thirdParty' : 'own']

/** The areas of which the chosen classes of work want pictures. */
export function shownAreas(classes: readonly string[], thirdParty: boolean): Area[] {
  return areaNames.filter(area => {
    const wanted = wantedFor(area, thirdParty)
    return wanted === true || (wanted && classes.includes(wanted))
  })
}

/** The areas whose pictures go with a class of work that is not chosen. What the user is never asked for stays as it is stored. */
const clearedAreas = (classes: readonly string[], thirdParty: boolean): Area[] =>
  areaNames.filter(area => wantedFor(area, thirdParty) && !shownAreas(classes, thirdParty).includes(area))

/** Another case that nobody has reported yet: the report has to tell more about it. */
export const isNews = ({ otherCase, reported }: Findings): boolean => otherCase !== noOtherCase && !reported
export const mayHarm = ({ otherCase }: Findings): boolean => harmful.includes(otherCase)
export const needsWords = ({ otherCase }: Findings): boolean => told.includes(otherCase)

export function checksOf(basics: Basics, findings: Findings, pictures: PicturesOf, faults: readonly KnownFault[]): Checks {
  const news = isNews(findings)
  return [
    [basics.unit, '请选择【业务单位】！'],
    [basics.department, '请选择【所属部门】！', '所属经营部'],
    [basics.station, '请选择【巡检车站】！'],
    [findings.classes.length, '请选择【巡检作业分类】！'],
    [!findings.classes.includes(cabinetPatrol) || pictures.electric.list.length, '请上传【配电柜巡检图片】！', areas.electric],
    [!news || pictures.other.list.length, '请上传【其他情况图片】！', '情况照片'],
    [!news || basics.medium?.mediaNum, '请选择【媒体编号】！'],
    [!news || !mayHarm(findings) || findings.harms !== undefined, '请填写【是否影响发布效果】！'],
    [!news || !needsWords(findings) || findings.remark, '请填写【其他情况说明】！', '情况说明'],
    [basics.approver?.id, '请选择【提报审核人】！', '提报审批人'],
    // Also those of an area that is hidden just now.
    [Object.values(pictures).every(({ unfinished }) => !unfinished), '存在上传中的图片或上传失败的图片，请确认后重新提交！'],
    [faults.every(({ fixed }) => fixed !== undefined), '请检查【站内故障反馈】故障情况是否勾选！']
  ]
}

export interface Sending {
  basics: Basics
  findings: Findings
  address: string
  pictures: PicturesOf
  faults: readonly KnownFault[]
  thirdParty: boolean
}

export function reportOf({ basics, findings, address, pictures, faults, thirdParty }: Sending) {
  const cleared = clearedAreas(findings.classes, thirdParty)
  return {
    ...basicFields(basics),
    id: findings.workOrderId,
    address,
    workType: findings.classes.join(','),
    isCheckOk: findings.result === inOrder ? 1 : 0,
    otherType: findings.otherCase,
    otherRemark: findings.remark,
    mediaNum: basics.medium?.mediaNum ?? '',
    mediaId: basics.medium?.mediaId ?? null,
    reportFlag: findings.reported,
    influencePublishResultFlag: Boolean(findings.harms),
    ...Object.fromEntries(areaNames.map(area => [photoRules[area].field, cleared.includes(area) ? [] : pictures[area].urls])),
    otherUrls: pictures.other.urls,
    ...(faults.length && {
      feedbackList: faults.map(({ fixed, operationOrderId, faultOrderId }) => ({ fixFlag: fixed, operationOrderId, faultOrderId }))
    })
  }
}

export const newFindings = (): Findings =>
  ({ workOrderId: '', classes: [], result: inOrder, otherCase: noOtherCase, reported: false, remark: '' })

/** A report that was sent back, to be made again. */
export const findingsOf = (order: DailyInspectionOrder, thirdParty: boolean): Findings => ({
  workOrderId: order.workOrderId,
  classes: (order.workType ?? '').split(',').filter(name => classesFor(thirdParty).includes(name)),
  result: sameCode(order.isCheckOk, 1) ? inOrder : faulty,
  otherCase: order.otherType || noOtherCase,
  reported: Boolean(order.reportFlag),
  harms: Boolean(order.influencePublishResultFlag),
  remark: order.otherRemark ?? ''
})

export const basicsOf = (order: DailyInspectionOrder): Basics => ({
  date: order.inspectDate,
  unit: { deptId: order.companyId, deptName: order.companyName },
  department: { deptId: order.deptId, deptName: order.deptName },
  station: { id: order.stationId, name: order.stationName },
  approver: { id: order.reviewerId, name: order.reviewerName },
  medium: { mediaNum: order.mediaNum, mediaId: null }
})
