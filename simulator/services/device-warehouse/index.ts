/**
 * The device warehouse. Each account is a warehouse, not a person.
 *
 * A device that is received moves to this warehouse in its new state, and all counters follow. A count accepts the
 * warehouse's own devices if their maker's number is known. Mini-apps older than 1.0.0 are offered a package; newer
 * ones are told that they are up to date.
 */
import { createHash } from 'node:crypto'
import type { InspEquipInfo, InspItemInfo } from '@/apps/device-warehouse/devices'
import type { StateCounts, TypeCounts, Warehouse } from '@/apps/device-warehouse/endpoints'
import type { CountedDevice, CountTask } from '@/apps/device-warehouse/pages/counts/counts'
import type { WorkOrder } from '@/apps/device-warehouse/pages/orders/orders'
import type { Repair, RepairRow, SparePart } from '@/apps/device-warehouse/pages/repairs/repairs'
import { employee } from '../../railway/people'
import { dayText, daysFromNow, get, keepUpload, numbering, open, post, refuse, same, type Id, type Sent, type Service } from '../../framework'
import { countsOf, flatRecordOf, known, recordOf, sampleDevices, sampleTypes, type Device } from './devices'
import { sampleOrders } from './orders'
import { rowsOf, sampleRepairs, spareParts } from './repairs'
import { captchaLogin, warehouses } from './warehouses'

/** A user as the staff app signs a warehouse in. */
function account({ code, name, token }: (typeof warehouses)[number]) {
  // The launch data has the warehouse's code as login name, the same value that `signIn` expects
  // as username.
  const user = employee(name, '库管员', name, '信息设备公司')
  return { token, user, permissions: [], launch: { user: JSON.stringify({ userId: user.userId, userLoginName: code, userName: name }) } }
}

/**
 * `find` compares bare codes, so the value of pqcode has to be taken out of this address before it
 * is sent to a route.
 */
const withCode = (code: string) => `https://equip.yunzhou-rail.example/e?pqcode=${code}`

interface OfWarehouse { storageCode: string }
interface OfDevice { equipPqCode: string }
type Entry = OfWarehouse & OfDevice & { itemId: Id; equipState: Id; productionDate: string; productionDateImg: string }

/**
 * The empty `launch` of the third user has to follow the spread, since it replaces the launch data
 * from `account`.
 */
const service: Service = {
  users: [
    { ...account(warehouses[0]), role: '设备仓库', does: '扫码入库、盘库、审核工单、登记维修' },
    { ...account(warehouses[1]), role: '新建仓库', does: '看看还没有任何设备的仓库' },
    { ...account(warehouses[2]), role: '没有员工账号', does: '用仓库密码登录：密码已填好，只需输入验证码', launch: {} }
  ],
  codes: [
    { label: '本仓库的微波炉', text: withCode(known.own) },
    { label: '其他仓库的微波炉', text: withCode(known.foreign) },
    { label: '缺出厂编号的微波炉', text: withCode(known.numberless) },
    { label: '未录入的设备', text: 'https://m.quorro.example/device?id=N7001' },
    { label: '另一台未录入的设备', text: 'https://m.quorro.example/device/N7002' },
    { label: '不是设备的二维码', text: 'https://ticket.example/8821' }
  ],
  // Success is reported as 10000, while any other outcome keeps the code it came with.
  wording: ({ success, code, text, data }) => ({ code: success ? 10000 : code, msg: text, data }),

  // All state lives in this closure and starts anew with each call. Orders and repairs choose
  // their devices by position, so they are built before a route can add to the list.
  routes(backEnd) {
    const { newCaptcha, signIn } = captchaLogin()
    const types = sampleTypes(backEnd)
    // The devices share the very objects in `types`. The counts per type compare them with ===, so
    // a copied type would seem to have no devices.
    const devices = sampleDevices(backEnd, types)
    const orders = sampleOrders(backEnd, devices)
    const repairs = sampleRepairs(devices)
    /** The keys of the repairs received, to recognise repeated ones. */
    const receivedKeys = new Set<string | null | undefined>()
    // Sample devices have ids of 8000 plus their number, so ids from 9000 on don't meet them.
    const nextDevice = numbering(9000)
    const nextRepair = numbering(71_203)

    // An unknown or missing code gives undefined, which the callers turn into a refusal, a null
    // answer or permission to enter the device.
    const find = (equipPqCode?: string | null) => devices.find(({ equipCode }) => equipCode === equipPqCode)
    // Filters on each request instead of keeping a list for each warehouse, so a device that moves
    // is counted in its new place at once. A device stored without a warehouse has the code '' and
    // belongs to none of the three.
    const devicesIn = (storageCode?: string | null) => devices.filter(device => device.storageCode === storageCode)
    // An empty date counts as missing too. A device leaves this list once updateEquipProdInfo
    // gives it a date.
    const undated = (storageCode?: string | null) => devicesIn(storageCode).filter(({ productionDate }) => !productionDate)
    const isEast = (storageCode?: string | null) => storageCode === warehouses[0].code

    /* Counted devices by day. Yesterday's count was not finished. */
    const yesterday = dayText(daysFromNow(-1))
    // 26 of the first warehouse's 39 sample devices give yesterday a rate of 26 / 39 = 66.7. The
    // set holds codes, so a device scanned twice counts once.
    const counted = new Map([[yesterday, new Set(devicesIn(warehouses[0].code).slice(0, 26).map(({ equipCode }) => equipCode))]])
    // Stores a new set before returning it; otherwise the codes added by /check/checked would be
    // lost.
    const countedOn = (day: string) => {
      if (!counted.has(day)) counted.set(day, new Set())
      return counted.get(day)!
    }

    // The full address of each upload by its short path. updateEquipProdInfo receives only paths
    // and looks the addresses up here.
    const pictures = new Map<string, string>()
    const upload = keepUpload(backEnd)

    // Both checks come before the push, so a refused entry leaves nothing behind. A missing, zero
    // or unreadable state becomes 1. The new device has no `manufacturerEquipId`, so a count
    // refuses it until updateEquipProdInfo sets one.
    function enter({ itemId, equipPqCode, storageCode, equipState, productionDate, productionDateImg }: Sent<Entry>) {
      if (!equipPqCode || find(equipPqCode)) refuse('该二维码已绑定设备，请勿重复录入', 10003)
      const type = types.find(type => same(type.itemId, itemId)) ?? refuse('未选择设备类型，请选择后再提交', 10003)
      devices.push({
        equipId: nextDevice(), equipCode: equipPqCode!, equipName: type.itemName, type, storageCode: storageCode ?? '',
        equipState: Number(equipState) || 1, productionDate, productionDateImg
      })
    }

    return [
      /* Signing in */
      open(get<object, Warehouse[]>('/api/manage/storage/list', () => warehouses.map(({ id, code, name }) => ({ id, code, name })))),
      open(get<{ time: string }>('/captcha/captchaImage', ({ time }) => Response.json(newCaptcha(Number(time) || 0)))),
      open(post<{ username: string; password: string; uuid: string; validateCode: string }>('/login', ({ username, password, uuid, validateCode }) =>
        signIn(username, password, uuid, validateCode))),
      post('/train/stDc', () => null),

      /* Devices */
      get<OfDevice, InspEquipInfo | null>('/inspEquipInfo/get/pqCode', ({ equipPqCode }) => {
        // Null tells that the code is still free, by the same lookup with which `enter` rejects a
        // known one.
        const device = find(equipPqCode)
        return device ? recordOf(device) : null
      }),
      get<OfDevice & { cdh: string; equipState: string }>('/inspEquipInfo/update/cdh', ({ equipPqCode, cdh, equipState }) => {
        const device = find(equipPqCode) ?? refuse('该设备未录入')
        // Checked before anything changes, so a device registered as lost keeps its warehouse and
        // its state.
        if (device.equipState === 6) refuse('该设备已登记丢失，请先撤销丢失登记')
        device.storageCode = cdh ?? ''
        // The mark says that the device left with a train, which no longer holds once a warehouse
        // has received it.
        delete device.markStorageName
        // Without a state, a new device counts as working.
        if (equipState) device.equipState = Number(equipState) || 1
      }),
      get<OfWarehouse, StateCounts>('/inspEquipInfo/countEquipState', ({ storageCode }) => countsOf(devicesIn(storageCode))),
      get<object, InspItemInfo[]>('/inspItemInfo/list', () => types),
      post('/inspEquipInfo/addEq', enter),
      get('/inspEquipInfo/addEq', enter),
      get<OfWarehouse, TypeCounts[]>('/inspEquipInfo/countEquipItemMunState', ({ storageCode }) =>
        types.map(type => ({ ...type, devices: devicesIn(storageCode).filter(device => device.type === type) }))
          .filter(({ devices }) => devices.length)
          .map(({ devices, ...type }) => ({ ...type, ...countsOf(devices) }))),
      get<OfWarehouse & { itemId: string }, InspEquipInfo[]>('/inspEquipInfo/listByItemId', ({ storageCode, itemId }) =>
        devicesIn(storageCode).filter(({ type }) => same(type.itemId, itemId)).map(recordOf)),

      /* Production dates */
      get<OfWarehouse, number>('/inspEquipInfo/wbl_noprod_mun', ({ storageCode }) => undated(storageCode).length),
      get<OfWarehouse, InspEquipInfo[]>('/inspEquipInfo/wbl_noprod_list', ({ storageCode }) => undated(storageCode).map(flatRecordOf)),
      get<Record<'equipId' | 'productionDate' | 'productionDateImg' | 'otherProductionDate' | 'manufacturerEquipId', string>>(
        '/inspEquipInfo/updateEquipProdInfo',
        ({ equipId, productionDate, productionDateImg, otherProductionDate, manufacturerEquipId }) => {
          const device = devices.find(device => same(device.equipId, equipId)) ?? refuse('设备不存在')
          // Pairs the old paths with their addresses by position. This has to be read before
          // Object.assign replaces both lists. Within this route the name `known` hides the
          // imported sample codes.
          const known = new Map((device.productionDateImg ?? '').split(',').map((path, index) => [path, device.productionDateImgFullPath?.split(',')[index]]))
          // A new upload comes first, then an address the device already had, then the path
          // itself. For "plate/1,ab/c.jpg" with ab/c.jpg just uploaded, the first address comes
          // from `known` and the second from `pictures`.
          const addressOf = (path: string) => pictures.get(path) ?? known.get(path) ?? path
          // Changes the stored device in place. A field that isn't sent is overwritten with
          // undefined, so the caller has to send the values it wants to keep. The addresses are
          // joined in the order of the paths, on which the pairing above relies next time.
          Object.assign(device, {
            productionDate, productionDateImg, otherProductionDate, manufacturerEquipId,
            productionDateImgFullPath: productionDateImg?.split(',').map(addressOf).join(',')
          } satisfies Partial<Device>)
        }
      ),
      // Uploads have a fixed token instead of a login.
      open(post<{ file: File }>('/api/file/uploadMinIoForAll', sent => {
        const { url } = upload(sent)
        // Takes the last two parts of the address, such as ab/c.jpg from /files/ab/c.jpg. The
        // client sends this path back later, so it has to equal the key in `pictures`.
        const path = url.split('/').slice(-2).join('/')
        pictures.set(path, url)
        return { path, url }
      })),

      /* Counts */
      get<OfWarehouse, CountTask[]>('/check/getStorageCheckTaskList', ({ storageCode }) => {
        const all = devicesIn(storageCode).length
        // Without devices there is nothing to count, and the rate below would divide by zero.
        if (!all) return []
        // Tomorrow, today, yesterday and three weekly counts before that.
        return [1, 0, -1, -8, -15, -22].map(days => {
          const day = dayText(daysFromNow(days))
          // Days before yesterday aren't looked up but taken as finished, and /check/list treats
          // them the same way.
          const rate = days < -1 ? 100 : countedOn(day).size / all * 100
          // The state depends on the day alone: 0 is still to come, 1 is today and 2 is past, even
          // if the count was not finished.
          return { jl_date: day, local_date: day, check_count: all, checked_rate: rate.toFixed(1), checked_state: days > 0 ? 0 : days === 0 ? 1 : 2 }
        })
      }),
      get<{ jlDate: string; cdh: string }, { equipList: CountedDevice[]; numberData: object }>('/check/list', ({ jlDate, cdh }) => {
        const done = countedOn(jlDate ?? '')
        // The days are compared as text, so this relies on day texts sorting like the days
        // themselves.
        const isDone = ({ equipCode }: Device) => (jlDate ?? '') < yesterday || done.has(equipCode)
        return { equipList: devicesIn(cdh).map(device => ({ checkFinished: isDone(device) ? 1 : 0, inspEquipInfo: recordOf(device) })), numberData: { checked: done.size } }
      }),
      post<OfDevice & { jlDate: string; cdh: string }>('/check/checked', ({ equipPqCode, jlDate, cdh }) => {
        const device = find(equipPqCode) ?? refuse('该设备未录入', 10001)
        // A device of another warehouse ends here, such as `known.foreign` when the first
        // warehouse counts.
        if (device.storageCode !== cdh) refuse('当前巡检任务无该设备', 10001)
        // The message asks whether to register the number now. Once updateEquipProdInfo has stored
        // one, the same scan is accepted.
        if (!device.manufacturerEquipId) refuse('该设备未登记设备厂家出厂编号，是否现在登记？', 10001)
        countedOn(jlDate ?? '').add(device.equipCode)
      }),

      /* Work orders */
      get<OfWarehouse & { type: string }, WorkOrder[]>('/api/manage/storage/order/list', ({ storageCode, type }) =>
        isEast(storageCode) ? orders.filter(listed => same(listed.type, type)).map(({ order }) => order) : []),
      post<{ workOrderNo: string; status: string; reason: string }>('/api/manage/work/order/check', ({ workOrderNo, status, reason }) => {
        const listed = orders.find(({ order }) => order.workOrderNo === workOrderNo) ?? refuse('工单不存在')
        // A review takes the order out of list 3, so a second one stops here before it can change
        // the result.
        if (listed.type !== 3) refuse('该工单已审核，请勿重复操作')
        const isAgreed = same(status, 1)
        // An approved order goes to list 1 with `checkState` 0, a rejected one to list 2 with -1.
        // Both values have to change together, since the list route selects by `type` alone.
        listed.type = isAgreed ? 1 : 2
        Object.assign(listed.order, { checkState: isAgreed ? 0 : -1, reason })
      }),

      /* Repairs */
      get<OfWarehouse & { date: string }, { rows: RepairRow[] }>('/report/innerWorkOrderList', ({ storageCode, date }) => {
        const name = warehouses.find(({ code }) => code === storageCode)?.name
        // The range is sent as first~last, and both days are included. Without a date both are '',
        // no day is <= '' and the answer has no rows.
        const [first = '', last = ''] = (date ?? '').split('~')
        const isInQuery = ({ work_order_dst_storage_name, work_order_create_time }: RepairRow) => {
          // Cuts off the time; with it, a repair made on the last day would sort after `last` and
          // be left out.
          const day = work_order_create_time!.slice(0, 10)
          return work_order_dst_storage_name === name && day >= first && day <= last
        }
        return { rows: repairs.filter(isInQuery) }
      }),
      get<{ innerWorkOrderId: string }>('/report/innerWorkOrderDel', ({ innerWorkOrderId }) => {
        // A repair with several parts has several rows with the same id, and all of them have to
        // be marked.
        const rows = repairs.filter(({ work_order_id }) => same(work_order_id, innerWorkOrderId))
        if (!rows.length) refuse('订单不存在')
        // The rows are marked, not removed, so /report/innerWorkOrderList still returns them.
        for (const row of rows) row.refuse_mark = 1
      }),
      post<object, { rows: SparePart[] }>('/storageRemindItemInfo/list', () => ({ rows: spareParts })),
      post<Repair>('/api/manage/innerFixV1', ({ uniqueKey, equipId, storageName, reasonType, jsonString, items }) => {
        // A retry, since the first answer was lost.
        if (receivedKeys.has(uniqueKey)) return
        const device = devices.find(device => same(device.equipId, equipId)) ?? refuse('设备不存在')
        // New rows go in front, which keeps the newest repair first, as in the samples. Missing
        // values get defaults because `rowsOf` reads the length of `items` and parses
        // `jsonString`; with '{}' the memo is undefined.
        repairs.unshift(...rowsOf(nextRepair(), device, new Date(), { storageName: storageName ?? '', reasonType: reasonType ?? '', jsonString: jsonString ?? '{}', items: items ?? [] }))
        // Remembered only after the rows are stored. If an earlier step fails, such as parsing
        // `jsonString`, the same key can be sent again without being taken for a repeat.
        receivedKeys.add(uniqueKey)
      }),

      /* Newer versions */
      open(post<{ osVersion: string }>('/ruoyi/system/app_version_info/getLatestVersionByAppCode', ({ osVersion }) => {
        const newest = '1.0.0'
        // The versions are compared as text: 1.0.1 sorts after 1.0.0 and gets no package, while a
        // missing version counts as '' and is offered one.
        if ((osVersion ?? '') > newest) return Response.json({ data: null, content: '已是最新版本' })
        // The file and the hash are made from the same text, so the hash matches the download.
        const content = `device-warehouse ${newest}`
        return {
          appVersion: newest, appVersionDesc: '盘库更快，弱网下不再丢失照片',
          downloadUrl: backEnd.keepFile(new File([content], 'device-warehouse.wgt')),
          sha256: createHash('sha256').update(content).digest('hex')
        }
      }))
    ]
  }
}

export default service
