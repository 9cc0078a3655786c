/*
 * Describes the service calls for the three kinds of train work, grouped by path: `plan` for kind
 * 1, `supplement` for kind 2 and `feedback` for kind 3. The groups share the query, page and order
 * types, which lets `kinds.ts` and `handling.ts` pick a call by kind and treat the answers alike.
 */
import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { SignedIn } from '@/utils/user'
import type { Attachment, Id, Work } from './works'

/** The filters for pending or finished work. Each service has its own values. */
export interface ListFlags {
  /**
   * The same number means different things by kind: 1 selects finished work for kind 1, but
   * pending work for kinds 2 and 3.
   */
  operationFinishFlag: number
  statusFlag: number | null
  trainManageCheckFlag?: number
}
export interface WorkQuery extends Paging, ListFlags {
  /** The name of the period, such as 本月. */
  queryTime: string
  keywords: string
}
interface WorkPage {
  isLastPage?: boolean
  list?: Work[]
}
interface ById {
  id: Id
}
/** The data for registering a feedback photo. */
interface FeedbackPhoto {
  attachmentName?: string
  attachmentUrl: string
  /**
   * Takes the id of the feedback order, the same one that `getMediaDetail` is called with.
   */
  mediaId: Id
  /**
   * Filled with the order's `planTicketNo`, not its `manageTicketNo`.
   */
  ticketNo?: string
}

const plan = '/railway-media-query/train/plan'
const supplement = '/railway-media-query/train/clp'
const feedback = `${plan}/manage`
const attachment = '/railway-media-query/train/media/att'

/**
 * The photo reaches the service at different times. `addResult` carries its address in the
 * submission itself, while `addResult2` and `addResult3` send none, because `uploadSiteOperator`
 * and `uploadMediaAdd` have registered the photos before.
 */
export const endpoints = {
  getUserInfo: get<void, SignedIn>('/railway-media-inspect/getInfo', { loading: true }),

  getToDoOperationCount: post<void, number>(`${plan}/msgCount`, { fields: { operationFinishFlag: 0 } }),
  getTodoList: post<WorkQuery, WorkPage>(`${plan}/queryPageList`),
  getDetail: get<ById, Work>(`${plan}/detail`),
  deployAccept: post<ById>(`${plan}/deployAccept`),
  addResult: post<ById & Pick<Work, 'parentWorkOrderNo' | 'parentWorkOrderId' | 'planType' | 'pubTypeId'> & { operationAttachUrl: string }>(`${plan}/updateSiteOperator`),

  getToDoOperationCount2: post<void, number>(`${supplement}/msgCount`, { fields: {} }),
  getTodoList2: post<WorkQuery, WorkPage>(`${supplement}/queryPageList`),
  getDetail2: get<ById, Work>(`${supplement}/detail`),
  /** Returns the id of the attachment. */
  uploadSiteOperator: post<ById & { operationAttachUrl: string }, Id>(`${supplement}/uploadSiteOperator`),
  deleteSiteOperator: post<ById & { attId?: Id }>(`${supplement}/deleteSiteOperator`),
  addResult2: post<Pick<Work, 'id' | 'parentWorkOrderNo' | 'parentWorkOrderId'>>(`${supplement}/submit`),

  getDoneMediaQuantity: post<void, number>(`${feedback}/msgCount`, { fields: {} }),
  getTodoMaediaList: post<WorkQuery & { dateRangeType: number }, WorkPage>(`${feedback}/queryPageList`),
  getMediaDetail: post<ById, Work>(`${feedback}/detail`),
  deployAccept3: post<ById>(`${feedback}/accept`),
  uploadMediaAdd: post<FeedbackPhoto, Pick<Attachment, 'attachmentUrl'>>(`${attachment}/add`, { fields: { attachmentType: 4 } }),
  uploadMediaDel: post<Partial<ById>>(`${attachment}/delete`),
  addResult3: post<ById>(`${feedback}/submit`)
}
