/*
 * Describes the app's requests as a table whose entries fix the method, the path, the parameter
 * types and, where needed, the reply type, preset fields and way of sending. `endpointFunctions`
 * turns the table into `$http`, and callers use its keys as function names, as `bind` does with
 * `updateCDH`. Small parameter types are combined for requests that concern a warehouse, a device
 * or both. `watchedLists` stands apart from the table as plain addresses.
 */
import { get, post } from '@/api/endpoints'
import type { CountedDevice, CountTask } from './pages/counts/counts'
import type { InspEquipInfo, InspItemInfo } from './devices'
import type { WorkOrder } from './pages/orders/orders'
import type { Repair, RepairRow, SparePart } from './pages/repairs/repairs'

/**
 * Allows undefined so that optional ids, such as a type's `itemId`, can be passed on directly. The
 * compiler therefore doesn't report a missing one.
 */
type Id = number | string | undefined

export interface Warehouse {
  id: number | string
  code: string
  name: string
}

/** The number of devices of a type in each state. */
export interface TypeCounts extends InspItemInfo, StateCounts {}
/**
 * `countEquipState` returns these counts for a whole warehouse, while `TypeCounts` joins them to
 * the fields of a type.
 */
export interface StateCounts {
  /**
   * A count may be a text or null, so convert it before adding: '2' + 1 gives '21'.
   */
  normal?: number | string | null
  fault?: number | string | null
  invalid?: number | string | null
  other?: number | string | null
}

/**
 * Not every request names the warehouse this way: `updateCDH` takes its code as `cdh`.
 */
interface OfWarehouse {
  storageCode: Id
}
interface OfDevice {
  equipPqCode: string
}
/**
 * Shared by `addEq` and `addNewEq`, which have the same path but differ in method: the POST adds a
 * state, the GET pictures and a production date. A field added here goes into both.
 */
interface NewDevice extends OfWarehouse, OfDevice {
  itemId: Id
}

/** The paths don't begin with "/", because the base addresses end with one. */
export const endpoints = {
  storageList: get<void, Warehouse[]>('api/manage/storage/list'),
  captcha: get<{ time: number }, unknown, { uuid?: string; img?: string }>('captcha/captchaImage', { fields: { type: 'math' } }),
  login: post<{ username: string; password: string; uuid: string; validateCode: string }, { token?: string }>('login', { form: true }),

  stDc: post<{ dcUser: Id; dcCdh: Id; dcTrain: string; dcDate: string }>('train/stDc'),
  wbl_noprod_mun: get<OfWarehouse, number>('inspEquipInfo/wbl_noprod_mun'),

  pqCode: get<OfDevice, InspEquipInfo | null>('inspEquipInfo/get/pqCode'),
  updateCDH: get<OfDevice & { cdh: Id; dcUser: Id; equipState?: number }>('inspEquipInfo/update/cdh'),
  countEquipState: get<OfWarehouse, StateCounts>('inspEquipInfo/countEquipState'),
  inspItemInfoList: get<void, InspItemInfo[]>('inspItemInfo/list'),
  /** Registers a device of a known type. */
  addEq: post<NewDevice & { equipState: number }>('inspEquipInfo/addEq', { inQuery: true, form: true }),
  /** Registers a new device with all its data. Pictures are paths, separated by ",". */
  addNewEq: get<NewDevice & { equipImage: string; productionDate: string; productionDateImg: string; replaceTag?: string }>('inspEquipInfo/addEq', { form: true }),

  countEquipItemMunState: get<OfWarehouse, TypeCounts[]>('inspEquipInfo/countEquipItemMunState'),
  listByItemId: get<OfWarehouse & { itemId: Id }, InspEquipInfo[]>('inspEquipInfo/listByItemId'),
  wbl_noprod_list: get<OfWarehouse, InspEquipInfo[]>('inspEquipInfo/wbl_noprod_list'),
  updateEquipProdInfo: get<Pick<InspEquipInfo, 'equipId' | 'manufacturerEquipId'> & {
    /**
     * Must be a text, although the date in a device's record may be null. `pickedDate` makes that
     * conversion: null and 选择 both become an empty text.
     */
    productionDate: string
    productionDateImg: string
    otherProductionDate: string
    userInfo: string
  }, string>('inspEquipInfo/updateEquipProdInfo', { form: true }),

  storageCheckTaskList: get<OfWarehouse & { jlDate: string }, CountTask[]>('check/getStorageCheckTaskList', {
    form: true, fields: { checkType: 1, jlCc: '', pageNum: 1, pageSize: 30, orderByColumn: 'local_date', isAsc: 'DESC' }
  }),
  checkList: get<{ jlDate: string; localDate: string; cdh: Id; name: Id }, { equipList?: CountedDevice[] }>('check/list', { form: true, fields: { checkType: 1, jlCc: '' } }),
  checked: post<OfDevice & { jlDate: string; cdh: Id }>('check/checked', { form: true, fields: { checkType: '1', jlCc: '' } }),

  storageOrder: get<OfWarehouse & { type: number; pageNum?: number; pageSize?: number }, WorkOrder[]>('api/manage/storage/order/list'),
  orderCheck: post<{ workOrderNo: Id; status: 0 | 1; reason?: string }>('api/manage/work/order/check', { inQuery: true }),

  innerWorkOrderList: get<OfWarehouse & { date: string }, { rows?: RepairRow[] }>('report/innerWorkOrderList'),
  innerWorkOrderDel: get<{ innerWorkOrderId: Id }>('report/innerWorkOrderDel'),
  storageRepairItemList: post<{ status: 1 }, { rows?: SparePart[] }>('storageRemindItemInfo/list'),
  innerFix: post<Repair>('api/manage/innerFixV1')
}

/** Lists that the staff app polls by itself. The warehouse's code is added at the end. */
export const watchedLists = {
  listUrl: 'api/manage/storage/order/list?type=3&storageCode=',
  cd_listUrl: 'api/manage/remind/list?storageCode='
}
