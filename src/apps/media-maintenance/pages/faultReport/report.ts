import { sameCode } from '@/common/utils/codes'
import type { Checks } from '@/composables/checks'
import { basicFields, type Basics } from '../../components/report/basics'
import { diagnosisOf, type Diagnosis } from '../../components/report/diagnosis'
import { type Id } from '../../orders'

/** The rules of the fault report: what it asks for, in which order it is checked, and what is sent. */

const CABINET = 126
const ELECTRONICS = 122
/** It stands in a station, but is no advertising medium and has no number. */
const CHARGING_POST = 125

/** What the user has entered, beside the basics and the pictures. */
export interface Fault extends Diagnosis {
  /** The small type in words, where the list has none for it. */
  smallText: string
  /** The number of the distribution cabinet. */
  cabinet: string
}

export const newFault = (): Fault => ({ ...diagnosisOf(), smallText: '', cabinet: '' })

/** Words for one small type are none for another. */
export const diagnosed = (fault: Fault, diagnosis: Diagnosis): Fault =>
  ({ ...fault, ...diagnosis, smallText: diagnosis.smallType?.dictCode === fault.smallType?.dictCode ? fault.smallText : '' })

export const isCabinet = ({ bigType }: Fault): boolean => sameCode(bigType?.dictCode, CABINET)
export const needsWords = ({ smallType }: Fault): boolean => Boolean(smallType && !smallType.dictValue)
const needsMedium = (fault: Fault) =>
  !isCabinet(fault) && !(sameCode(fault.bigType?.dictCode, ELECTRONICS) && sameCode(fault.smallType?.dictCode, CHARGING_POST))

export const checksOf = (basics: Basics, fault: Fault, pictures: { unfinished: boolean }): Checks => [
  [basics.unit, '请选择【业务单位】！'],
  [basics.department, '请选择【所属经营部】！'],
  [basics.station, '请选择【巡检车站】！'],
  [fault.bigType, '请选择【故障大类】！'],
  [fault.smallType, '请选择【故障小类】！'],
  [!needsWords(fault) || fault.smallText, '请填写【故障小类】补充内容！'],
  [fault.finding.detailCase, '请选择【故障现象】！', '现象级别'],
  [!needsMedium(fault) || basics.medium?.mediaNum, '请填写【设备媒体编号】！', '媒体编号'],
  [!isCabinet(fault) || fault.cabinet, '请填写【配电柜编号】！'],
  [basics.approver?.id, '请选择【提报审核人】！', '提报审批人'],
  [!pictures.unfinished, '存在上传中的图片或上传失败的图片，请确认后重新提交！', '故障照片']
]

export function reportOf(basics: Basics, fault: Fault, pictures: { urls: readonly string[] }, workOrderId?: Id) {
  const smallType = needsWords(fault) ? fault.smallText : fault.smallType?.dictValue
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
