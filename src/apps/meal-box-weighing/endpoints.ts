/*
 * Declares the requests of the weighing app: each entry pairs a path with the types of the fields
 * sent and of the reply. Three lists share one path and are told apart only by the fixed field
 * `status`, so the row type must change together with that number. The photo service in
 * pictures.ts calls `deleteFile` and swallows its failures.
 */
import { post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { SignedIn } from '@/utils/user'
import type { Batch, Delivery, Material, Sampling, Warehouse, WeightStandard } from './records'

interface ListQuery extends Paging {
  employeeId: string
}

/**
 * Everything here is optional, so a caller must cope with a reply that has no list or total.
 */
interface Rows<Row> {
  list?: Row[]
  total?: number
  /** The number beside the tab 待完成. */
  count?: number
}

/**
 * Leaves out `employeeId`, which `drawSample` requires in addition.
 */
export interface SampleRequest extends Warehouse {
  inDate: string
}

/**
 * The delivery's fields lie beside the list of meals, so one submission can carry several meals of
 * the same delivery.
 */
export interface Weighing extends Delivery {
  employeeId?: string
  materialList: Material[]
}

export const endpoints = {
  getUserInfo: post<void, SignedIn>('/usercenter/kelpie/getInfoByJson', { token: true, fields: { appPath: 'kelpieApp' } }),

  getDue: post<ListQuery, Rows<Batch>>('/orderingfood/kinddeePos/weightInspectList', { fields: { status: 0 } }),
  getDone: post<ListQuery, Rows<Batch>>('/orderingfood/kinddeePos/weightInspectList', { fields: { status: 1 } }),
  getSamplings: post<ListQuery, Rows<Sampling>>('/orderingfood/kinddeePos/weightInspectList', { fields: { status: 2 } }),
  drawSample: post<SampleRequest & { employeeId: string }, string>('/orderingfood/kinddeePos/weightInspectSample'),

  selectWarehouses: post<{ employeeId?: string }, Warehouse[]>('/orderingfood/kinddeePos/selectWarehouses'),
  selectProviders: post<void, { supplierNumber: string; supplierName: string }[]>('/orderingfood/kinddeePos/selectProviders', { fields: {} }),
  getColdChainMaterialInfos: post<void, { number: string; name: string }[]>('/orderingfood/item/getColdChainMaterialInfos', { fields: {} }),
  productStandardList: post<{ materialNumber: string }, WeightStandard[]>('/orderingfood/kinddeePos/productStandardList'),

  weightInspectSubmit: post<Weighing>('/orderingfood/kinddeePos/weightInspectSubmit', { loading: true }),
  deleteFile: post<{ fileUrl: string }>('/orderingfood/item/deleteFile', { silent: true })
}
