import { sameCode } from '@/common/utils/codes'
import type { Checks } from '@/composables/checks'
import { basicFields, type Basics } from '../../components/report/basics'
import { diagnosisOf, type Diagnosis } from '../../components/report/diagnosis'
import { type Id } from '../../orders'

/** The rules of the fault report: required fields, checks in their order, and the data to send. */

const CABINET = 126
const ELECTRONICS = 122
/** Charging posts aren't advertising media, so they have no media number. */
const CHARGING_POST = 125

/** The input of the form, except the basic fields and the pictures. */
export interface Fault extends Diagnosis {
  /** The user's description of the subtype, if the list has no name for it. */
  smallText: string
  /** The number of the distribution cabinet. */
  cabinet: string
}

export const newFault = (): Fault => ({ ...diagnosisOf(), smallText: '', cabinet: '' })

/** Applies a changed diagnosis. Clears the description of the subtype if the subtype changed. */
export const withDiagnosis = (fault: Fault, diagnosis: Diagnosis): Fault =>
  ({ ...fault, ...diagnosis, smallText: diagnosis.smallType?.dictCode === fault.smallType?.dictCode ? fault.smallText : '' })

export const isCabinet = ({ bigType }: Fault): boolean => sameCode(bigType?.dictCode, CABINET)
export const needsDescription = ({ smallType }: Fault): boolean => Boolean(smallType && !smallType.dictValue)
const needsMedium = (fault: Fault) =>
  !isCabinet(fault) && !(sameCode(fault.bigType?.dictCode, ELECTRONICS) && sameCode(fault.smallType?.dictCode, CHARGING_POST))

export const checksOf = (basics: Basics, fault: Fault, pictures: { unfinished: boolean }): Checks => [
  [basics.unit, '请选择【业务单位】！'],
  [basics.department, '请选择【所属经营部】！'],
  [basics.station, '请选择【巡检车站】！'],
  [fault.bigType, '请选择【故障大类】！'],
  [fault.smallType, '请选择【故障小类】！'],
  [!needsDescription(fault) || fault.smallText, '请填写【故障小类】补充内容！'],
  [fault.finding.detailCase, '请选择【故障现象】！', '现象级别'],
  [!needsMedium(fault) || basics.medium?.mediaNum, '请填写【设备媒体编号】！', '媒体编号'],
  [!isCabinet(fault) || fault.cabinet, '请填写【配电柜编号】！'],
  [basics.approver?.id, '请选择【提报审核人】！', '提报审批人'],
  [!pictures.unfinished, '存在上传中的图片或上传失败的图片，请确认后重新提交！', '故障照片']
]

export function reportOf(basics: Basics, fault: Fault, pictures: { urls: readonly string[] }, workOrderId?: Id) {
  const smallType = needsDescription(fault) ? fault.smallText : fault.smallType?.dictValue
  return {
    ...basicFields(basics),
    versionFlag: '2.4.4',
    deviceCode: isCabinet(fault) ? fault.cabinet : basics.medium?.mediaNum ?? '',
    mediaId: isCabinet(fault) ? null : basics.medium?.mediaId ?? null,
    faultBigTypeDicId: fault.bigType?.dictCode,
    faultBigTypeDicValue: fault.bigType?.dictValue,
    faultSmallTypeDicId: fault.smallType?.dictCode,
    faultSmallTypeDicValue: smallType,
    workType: smallType,
    remark: fault.finding.detailCase,
    faultPhenomenonId: fault.finding.faultPhenomenonId,
    faultUrls: pictures.urls,
    workOrderId,
    faultOrderId: ''
  }
}
