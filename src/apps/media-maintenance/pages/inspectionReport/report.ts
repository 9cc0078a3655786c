import { sameCode } from '@/common/utils/codes'
import type { Checks } from '@/composables/checks'
import { basicFields, type Basics } from '../../components/report/basics'
import { areas, noOtherCase, type Area, type DailyInspectionOrder, type Id, type StationFault } from '../../orders'
import { cabinetPatrol, ownClasses, powerBankPatrol, screenPatrol, thirdPartyClasses } from '../../workClasses'

/** The rules of the inspection report: required fields, checks in their order, and the data to send. */

export const inOrder = '设备运行正常'
export const faulty = '设备故障'

/** The "other cases" that may affect the displayed advertisement, and those that need a description. */
const mayAffect = ['画面遮挡', '设备移位']
const needRemark = ['设备外接', '其他']
export const otherCases = [noOtherCase, ...mayAffect, ...needRemark]

/** The input of the form, except the basic fields and the pictures. */
export interface Findings {
  /** The id of a rejected inspection that is submitted again. Empty for a new one. */
  workOrderId: Id
  classes: string[]
  result: string
  otherCase: string
  reported: boolean
  affectsDisplay?: boolean
  remark: string
}

/** An open fault of the station. `fixed` is the inspector's answer. */
export type KnownFault = Omit<StationFault, 'fixFlag'> & { fixed?: boolean }

/** The properties of `usePictures` that the rules need. */
export interface Pictures {
  list: readonly unknown[]
  urls: readonly string[]
  unfinished: boolean
}
export type PictureGroup = Area | 'other'
export type PicturesOf = Record<PictureGroup, Pictures>

interface PhotoRule {
  max: number
  /** The field of the sent report. */
  field: string
  /** The class of work for which our own inspectors take these pictures. True for all classes. */
  own?: true | string
  /** The same for inspectors of a third party. */
  thirdParty?: string
}

const photoRules: Record<Area, PhotoRule> = {
  led: { max: 20, field: 'ledUrls', own: true },
  room: { max: 50, field: 'roomUrls', own: true, thirdParty: screenPatrol },
  platform: { max: 20, field: 'platformUrls', own: true },
  departure: { max: 20, field: 'departureUrls', own: true, thirdParty: screenPatrol },
  arrive: { max: 50, field: 'arriveUrls', own: true, thirdParty: screenPatrol },
  table: { max: 20, field: 'tableUrls', own: true },
  electric: { max: 20, field: 'electricUrls', own: cabinetPatrol },
  otheraddress: { max: 20, field: 'otherAddressesUrls', own: true, thirdParty: screenPatrol },
  powerbank: { max: 10, field: 'powerBankUrls', thirdParty: powerBankPatrol },
  extinguisher: { max: 10, field: 'extinguisherUrls', thirdParty: powerBankPatrol }
}

const areaNames = Object.keys(areas) as Area[]
export const pictureGroups: PictureGroup[] = [...areaNames, 'other']
export const maxPictures = (group: PictureGroup): number => (group === 'other' ? 20 : photoRules[group].max)

export const classesFor = (thirdParty: boolean): string[] => (thirdParty ? thirdPartyClasses : ownClasses)

const requiredClass = (area: Area, thirdParty: boolean) => photoRules[area][thirdParty ? 'thirdParty' : 'own']

/** The areas that need pictures for the chosen classes of work. */
export function shownAreas(classes: readonly string[], thirdParty: boolean): Area[] {
  return areaNames.filter(area => {
    const workClass = requiredClass(area, thirdParty)
    return workClass === true || (workClass && classes.includes(workClass))
  })
}

/** The areas whose pictures are removed, since their class of work isn't chosen. Areas that this user never sees keep their pictures. */
const clearedAreas = (classes: readonly string[], thirdParty: boolean): Area[] =>
  areaNames.filter(area => requiredClass(area, thirdParty) && !shownAreas(classes, thirdParty).includes(area))

/** Whether there is an "other case" that hasn't been reported yet. The report then needs more details. */
export const needsDetails = ({ otherCase, reported }: Findings): boolean => otherCase !== noOtherCase && !reported
export const mayAffectDisplay = ({ otherCase }: Findings): boolean => mayAffect.includes(otherCase)
export const needsRemark = ({ otherCase }: Findings): boolean => needRemark.includes(otherCase)

export function checksOf(basics: Basics, findings: Findings, pictures: PicturesOf, faults: readonly KnownFault[]): Checks {
  const unreported = needsDetails(findings)
  return [
    [basics.unit, '请选择【业务单位】！'],
    [basics.department, '请选择【所属部门】！', '所属经营部'],
    [basics.station, '请选择【巡检车站】！'],
    [findings.classes.length, '请选择【巡检作业分类】！'],
    [!findings.classes.includes(cabinetPatrol) || pictures.electric.list.length, '请上传【配电柜巡检图片】！', areas.electric],
    [!unreported || pictures.other.list.length, '请上传【其他情况图片】！', '情况照片'],
    [!unreported || basics.medium?.mediaNum, '请选择【媒体编号】！'],
    [!unreported || !mayAffectDisplay(findings) || findings.affectsDisplay !== undefined, '请填写【是否影响发布效果】！'],
    [!unreported || !needsRemark(findings) || findings.remark, '请填写【其他情况说明】！', '情况说明'],
    [basics.approver?.id, '请选择【提报审核人】！', '提报审批人'],
    // Includes areas that are currently hidden.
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
    influencePublishResultFlag: Boolean(findings.affectsDisplay),
    ...Object.fromEntries(areaNames.map(area => [photoRules[area].field, cleared.includes(area) ? [] : pictures[area].urls])),
    otherUrls: pictures.other.urls,
    ...(faults.length && {
      feedbackList: faults.map(({ fixed, operationOrderId, faultOrderId }) => ({ fixFlag: fixed, operationOrderId, faultOrderId }))
    })
  }
}

export const newFindings = (): Findings =>
  ({ workOrderId: '', classes: [], result: inOrder, otherCase: noOtherCase, reported: false, remark: '' })

/** Restores the input from a rejected inspection. */
export const findingsOf = (order: DailyInspectionOrder, thirdParty: boolean): Findings => ({
  workOrderId: order.workOrderId,
  classes: (order.workType ?? '').split(',').filter(name => classesFor(thirdParty).includes(name)),
  result: sameCode(order.isCheckOk, 1) ? inOrder : faulty,
  otherCase: order.otherType || noOtherCase,
  reported: Boolean(order.reportFlag),
  affectsDisplay: Boolean(order.influencePublishResultFlag),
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
