/*
 * Names the service calls for the signed-in user and for listing and submitting the stock
 * documents. `kinds.ts` picks its calls from these keys by type: a list call must be named
 * `get…List` and a submitting one `submit…`, so renaming a key here breaks the kind that uses it.
 */
import { post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'
import type { DocumentPage, DocumentQuery, Submission } from './documents'

/**
 * Submissions are `Partial` because `submissionOf` returns an empty object when the employee id is
 * missing, and that object is still a valid body.
 */
export const endpoints = {
  getInfo: post<void, SignedIn>('/usercenter/kelpie/getInfoByJson', { token: true, fields: { appPath: 'kelpieApp' } }),
  getPurchaseInboundList: post<DocumentQuery, DocumentPage>('/orderingfood/kinddeePos/bosePurinbillList'),
  submitPurchaseInbound: post<Partial<Submission>>('/orderingfood/kinddeePos/bosePurinbillSubmit'),
  getReturnInboundList: post<DocumentQuery, DocumentPage>('/orderingfood/kinddeePos/boseTransinbillList'),
  submitReturnInbound: post<Partial<Submission>>('/orderingfood/kinddeePos/boseTransinbillSubmit'),
  getAllocateOutboundList: post<DocumentQuery, DocumentPage>('/orderingfood/kinddeePos/boseRequirapplybillList'),
  submitAllocateOutbound: post<Partial<Submission>>('/orderingfood/kinddeePos/boseRequirapplybillSubmit'),
  getSuddenOutboundList: post<DocumentQuery, DocumentPage>('/orderingfood/kinddeePos/boseTransapplyList'),
  submitSuddenOutbound: post<Partial<Submission>>('/orderingfood/kinddeePos/boseTransapplySubmit')
}
