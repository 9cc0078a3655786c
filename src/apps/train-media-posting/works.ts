import { sameCode } from '@/common/utils/codes'
import type { Stored } from '@/composables/usePictures'

/**
 * The kinds of work with the advertising media on trains: 1 puts them up or takes them down, 2 brings further material
 * for an earlier order, 3 is the business department's feedback on a plan.
 */
export type Kind = 1 | 2 | 3

/** As pages are told it, also by their address. */
export const kindOf = (type: unknown): Kind => ([1, 2, 3] as const).find(kind => sameCode(type, kind)) ?? 1

export type Id = string | number
/** A state, as number or text. */
type Flag = number | string | null

export interface Attachment {
  id: Id
  /** Of a supplement: 1 its document, 2 the photo of the finished work. */
  attachmentType?: Flag
  attachmentUrl: string
  attachmentName?: string
}
/** A photo of the finished work; the service knows it by its `id`, where it is registered at once. */
export interface Photo extends Stored {
  id?: Id
}

/** One piece of work. Which fields it has depends on its kind, and the lists leave out most of them. */
export interface Work {
  id: Id
  planTicketNo?: string
  ticketNo?: string
  manageTicketNo?: string
  /** The order that a supplement belongs to. */
  parentWorkOrderNo?: string
  parentWorkOrderId?: Id
  /** 1 puts up, 2 takes down. */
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

  /** 0 until it has been read. */
  isFinish?: Flag
  operationFinishFlag?: Flag
  operationFinishFlagDesc?: string
  /** Of a feedback: 0 until it has been read, then 1 until it has been given. */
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

/** What there is to do next with a piece of work; nothing once it is handed in. */
export function stepOf(kind: Kind, work: Work): 'read' | 'handIn' | undefined {
  const isOpen = { 1: sameCode(work.operationFinishFlag, 0), 2: sameCode(work.operationFinishFlag, 1), 3: sameCode(work.operationStatus, 0) || sameCode(work.operationStatus, 1) }[kind]
  if (!isOpen) return
  return isUnread(kind, work) ? 'read' : 'handIn'
}

/** What is put up or taken down has photos only once its order has been read. */
export const hasPhotos = (kind: Kind, work: Work): boolean => kind !== 1 || !isUnread(kind, work)

export const directionOf = ({ planType }: Work): string => (sameCode(planType, 1) ? '上刊' : sameCode(planType, 2) ? '下刊' : '')
export const photoOf = ({ id, attachmentUrl }: Attachment): Photo => ({ id, url: attachmentUrl })
export const attachmentsOf = ({ trainAdsCplAttList }: Work, type: 1 | 2): Attachment[] => (trainAdsCplAttList ?? []).filter(({ attachmentType }) => sameCode(attachmentType, type))
