/*
 * Types the requests for binding a scanned code to a shop; app.ts turns them into `$http`. The
 * first type argument of `post` is the body, the second is the data of the reply.
 */
import { post } from '@/api/endpoints'

export interface Shop {
  id: number | string
  shopNum: string
  brand: string
}

export interface Station {
  dictValue: string
  dictLabel: string
}

/**
 * Has no `id`: a shop's id is needed only to bind it, as the `shopId` of `bindShop`.
 */
export type BoundShop = Omit<Shop, 'id'> & { stationName: string; branchCompanyName: string }

export const endpoints = {
  /** Returns 0 if the code is bound to a shop. */
  checkQrCode: post<{ qrCode: string }, number>('/misc-service/qrcodeInfo/checkQrCode/b'),
  getDictDataByDictType: post<{ dictType: string }, Station[]>('/misc-service/sys-dict-data/getDictDataByDictType/b'),
  getShopList: post<{ pageNum: number; pageSize: number; station: string }, { list: Shop[] }>('/misc-service/shopInfo/getShopList/b'),
  bindShop: post<{ qrCode: string; shopId: number | string }>('/misc-service/qrcodeInfo/bindShop/b', { loading: true }),
  getShopDetailByQrCode: post<{ qrCode: string }, BoundShop>('/misc-service/shopInfo/getShopDetailByQrCode/b')
}
