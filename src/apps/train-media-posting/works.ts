import { sameCode } from '@/common/utils/codes'
import type { Stored } from '@/composables/usePictures'

/**
 * The kinds of work for advertisements on trains: 1 putting up or taking down (上下刊), 2 supplying missing material for an
 * earlier order (补料), 3 feedback of the business department (经营部).
 */
export type Kind = 1 | 2 | 3

/** Reads the kind from a page parameter, which is a text if the page was opened by its address. */
export const kindOf = (type: unknown): Kind => ([1, 2, 3] as const).find(kind => sameCode(type, kind)) ?? 1

export type Id = string | number
/** The service sends states as numbers or texts. */
type Flag = number | string | null

export interface Attachment {
  id: Id
  /** For supplementary orders: 1 the order's document, 2 the photo of the finished work. */
  attachmentType?: Flag
  attachmentUrl: string
  attachmentName?: string
}
/** A photo of the finished work. It has an `id` if it is already registered. */
export interface Photo extends Stored {
  id?: Id
}

/** An order. Its fields depend on its kind, and the lists contain only some of them. */
export interface Work {
  id: Id
  planTicketNo?: string
  ticketNo?: string
  manageTicketNo?: string
  /** Only for supplementary orders: the original order. */
  parentWorkOrderNo?: string
  parentWorkOrderId?: Id
  /** 1 putting up, 2 taking down. */
  planType?: Flag
  pubTypeId?: Id
  trainTypeNum?: string
  srcDeptName?: string
  trainNum?: string
  carriageNo?: string | null
  mediaType?: string
  adsContent?: string | null
  remark?: string | null
  urls?: string[] | null
  deployDiagramList?: Pick<Attachment, 'attachmentUrl'>[] | null

  /** 0 until the order is marked as read. */
  isFinish?: Flag
  operationFinishFlag?: Flag
  operationFinishFlagDesc?: string
  /** For feedback: 0 until the order is marked as read, then 1 until the feedback is submitted. */
  operationStatus?: Flag
  operationStatusDesc?: string

  operationAttachUrl?: string | null
  cplCount?: number | string
  cplReason?: string
  cplRemark?: string
  trainAdsCplAttList?: Attachment[] | null
  manageFeedbackAttList?: Attachment[] | null
}

const isUnread = (kind: Kind, { isFinish, operationStatus }: Work) => (kind === 1 && sameCode(isFinish, 0)) || (kind === 3 && sameCode(operationStatus, 0))

/** The next step of an order. Undefined once it is submitted. */
export function stepOf(kind: Kind, work: Work): 'read' | 'handIn' | undefined {
  const isOpen = { 1: sameCode(work.operationFinishFlag, 0), 2: sameCode(work.operationFinishFlag, 1), 3: sameCode(work.operationStatus, 0) || sameCode(work.operationStatus, 1) }[kind]
  if (!isOpen) return
  return isUnread(kind, work) ? 'read' : 'handIn'
}

/** Whether to show photos. Orders of kind 1 have none until they are marked as read. */
export const hasPhotos = (kind: Kind, work: Work): boolean => kind !== 1 || !isUnread(kind, work)

export const directionOf = ({ planType }: Work): string => (sameCode(planType, 1) ? '上刊' : sameCode(planType, 2) ? '下刊' : '')
export const photoOf = ({ id, attachmentUrl }: Attachment): Photo => ({ id, url: attachmentUrl })
export const attachmentsOf = ({ trainAdsCplAttList }: Work, type: 1 | 2): Attachment[] => (trainAdsCplAttList ?? []).filter(({ attachmentType }) => sameCode(attachmentType, type))
