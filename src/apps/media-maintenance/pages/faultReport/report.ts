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
  subtypeText: string
  /** The number of the distribution cabinet. */
  cabinet: string
}

export const newFault = (): Fault => ({ ...diagnosisOf(), subtypeText: '', cabinet: '' })

/** Applies a changed diagnosis. Clears the description of the subtype if the subtype changed. */
export const withDiagnosis = (fault: Fault, diagnosis: Diagnosis): Fault =>
  ({ ...fault, ...diagnosis, subtypeText: diagnosis.subtype?.dictCode === fault.subtype?.dictCode ? fault.subtypeText : '' })

export const isCabinet = ({ mainType }: Fault): boolean => sameCode(mainType?.dictCode, CABINET)
export const needsDescription = ({ subtype }: Fault): boolean => Boolean(subtype && !subtype.dictValue)
const needsMedium = (fault: Fault) =>
  !isCabinet(fault) && !(sameCode(fault.mainType?.dictCode, ELECTRONICS) && sameCode(fault.subtype?.dictCode, CHARGING_POST))

export const checksOf = (basics: Basics, fault: Fault, pictures: { unfinished: boolean }): Checks => [
  [basics.unit, '请选择【业务单位】！'],
  [basics.department, '请选择【所属经营部】！'],
  [basics.station, '请选择【巡检车站】！'],
  [fault.mainType, '请选择【故障大类】！'],
  [fault.subtype, '请选择【故障小类】！'],
  [!needsDescription(fault) || fault.subtypeText, '请填写【故障小类】补充内容！'],
  [fault.finding.detailCase, '请选择【故障现象】！', '现象级别'],
  [!needsMedium(fault) || basics.medium?.mediaNum, '请填写【设备媒体编号】！', '媒体编号'],
  [!isCabinet(fault) || fault.cabinet, '请填写【配电柜编号】！'],
  [basics.approver?.id, '请选择【提报审核人】！', '提报审批人'],
  [!pictures.unfinished, '存在上传中的图片或上传失败的图片，请确认后重新提交！', '故障照片']
]

export function reportOf(basics: Basics, fault: Fault, pictures: { urls: readonly string[] }, workOrderId?: Id) {
  const subtype = needsDescription(fault) ? fault.subtypeText : fault.subtype?.dictValue
  return {
    ...basicFields(basics),
    versionFlag: '2.4.4',
    deviceCode: isCabinet(fault) ? fault.cabinet : basics.medium?.mediaNum ?? '',
    mediaId: isCabinet(fault) ? null : basics.medium?.mediaId ?? null,
    faultBigTypeDicId: fault.mainType?.dictCode,
    faultBigTypeDicValue: fault.mainType?.dictValue,
    faultSmallTypeDicId: fault.subtype?.dictCode,
    faultSmallTypeDicValue: subtype,
    workType: subtype,
    remark: fault.finding.detailCase,
    faultPhenomenonId: fault.finding.faultPhenomenonId,
    faultUrls: pictures.urls,
    workOrderId,
    faultOrderId: ''
  }
}
