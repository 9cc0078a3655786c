/*
 * Declares the requests of the media library with the types of their bodies and answers. `app.ts`
 * passes this table to `endpointFunctions` to get `$http`, so the keys matter to callers as well
 * as the paths.
 */
import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { Branch, Contract, Medium, MediumDetail, Posting, Project, Repair, Station } from './media'

export interface MediaQuery {
  station: number | string
  /** Null if the user didn't enter one. */
  mediaNum: string | null
  mediaFormList: (number | string)[]
  physicalPositionList: (number | string)[]
  saleStatusTypes: string[]
}

/**
 * The four history requests share a path prefix, paging and the medium's id. `Row` can't be
 * inferred from the name, so each use has to state it.
 */
const history = <Row>(name: string) => post<Paging & { mediaId: string }, { list?: Row[] }>(`/railway-media-query/history_record/${name}`)

export const endpoints = {
  getStationList: get<void, Station[]>('/railway-media-query/advertising-media/getStationList'),
  getTreeList: post<{ dicTypeList: string[] }, Branch[]>('/railway-media-query/advertising-media/getTreeList'),
  queryPageList: post<MediaQuery & Paging, { list?: Medium[]; isLastPage?: boolean }>('/railway-media-query/advertising-media/queryPageList'),
  getMediaDetail: post<{ mediaId: string }, MediumDetail>('/railway-media-query/advertising-media/getDetail'),
  getSxkHistoryList: history<Posting>('getSxkHistoryList'),
  getProjectRecordHistoryList: history<Project>('getProjectRecordHistoryList'),
  getContractHistoryList: history<Contract>('getContractHistoryList'),
  getInspectHistoryList: history<Repair>('getInspectHistoryList')
}
