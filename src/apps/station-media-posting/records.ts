import type { Stored } from '@/composables/usePictures'

/** An order to put up or take down advertisements at stations, as in the lists. */
export interface Operation {
  operationNum: string
  workOrderNum: string
  stationName?: string
  frameContent?: string
  publicBenefitType?: string
  taskProgress?: string
}

/** Both numbers together identify an order. */
export type OperationKey = Pick<Operation, 'operationNum' | 'workOrderNum'>

export interface Station {
  station: string | number
  stationName: string
}

/** 0 work in progress, 1 a medium, 5 the flame test of the canvas. */
export type PhotoKind = 0 | 1 | 5

/** A registered photo. */
export interface Attachment {
  id: string | number
  attachType: PhotoKind
  attachUrl: string
  attachName?: string
  mediaNum?: string
}
export type Photo = Attachment & Stored
export const photoOf = (attachment: Attachment): Photo => ({ ...attachment, url: attachment.attachUrl })
export const addressesOf = (attachments: readonly Attachment[] | null | undefined): string[] => (attachments ?? []).map(({ attachUrl }) => attachUrl).filter(Boolean)

export interface Medium {
  mediaNum: string
  mediaFormName?: string
  mediaLocationName?: string
  frameContent?: string
  operateTime?: string
  /** 1 if the work is done. */
  status?: number | string | null
  statusDesc?: string
  dwAttachmentList?: Attachment[]
  /** The pictures to put up. */
  attachmentList?: Attachment[]
}

export interface StationWork {
  stationName: string
  completedQuantity?: number | string | null
  sumQuantity?: number | string | null
  hbzrAttachmentList?: Attachment[]
  zpAttachmentList?: Attachment[]
  pointPublishOperationStationMediaDetailVOList?: Medium[]
}

export interface OperationDetail {
  workOrderNum: string
  applyCompany?: string
  applyPerson?: string
  applyTime?: string
  contractNum?: string
  customerName?: string
  upPrintedTime?: string
  downPrintedTime?: string
  remark?: string
  pointPublishOperationStationMediaVOList?: StationWork[]
}

/** The results of a station, one for each day. */
export interface DatedStation {
  stationId: string | number
  stationName: string
  operationInfos?: DatedResult[] | null
}
export interface DatedResult {
  operateDate: string
  /** 1 if it can be edited. */
  operateFlag?: number
  canvasFlameRetardantExperimentUrls?: string[] | null
  workCaptureImgUrls?: string[] | null
  mediaImgInfos?: DatedMedium[] | null
}
export interface DatedMedium {
  mediaNum: string
  /** 0 not submitted, 3 rejected. */
  operationStatus?: number
  operationStatusDesc?: string
  auditOpinionDetail?: string
  mediaPointImgUrls?: string[] | null
}

/** The photos of a station that belong to no single medium. */
export interface StationRecord {
  stationName: string
  createTime: string
  hbzrAttachmentList?: Attachment[] | null
  zpAttachmentList?: Attachment[] | null
}
