/**
 * Posting advertising media in stations: an order lists stations, each with media to be photographed and submitted.
 * Submitted media are done; an order without open media moves to the records. The sample user is posting-station (史建设).
 */
import type { ListQuery } from '@/apps/station-media-posting/endpoints'
import type { Attachment, DatedResult, Medium, Operation, OperationKey, PhotoKind } from '@/apps/station-media-posting/records'
import { person } from '../../railway/people'
import { stations } from '../../railway/stations'
import { dayText, daysFromNow, daysInto, get, inTurn, matches, momentText, numbering, paged, post, refuse, same, type BackEnd, type Id, type Service } from '../../framework'

/**
 * One station within an order, with the work to be done there.
 */
interface Site {
  station: string
  stationName: string
  media: Medium[]
  /** Photos of the flame test and of the work, which belong to no single medium. */
  photos: Attachment[]
}

/**
 * What is stored for an order: the fields of the list row plus its age and stations. The station
 * names and the progress are worked out by `row`.
 */
interface Order extends Operation {
  /**
   * Age of the order in days; the date filter and the dates in the details are based on it.
   */
  daysAgo: number
  sites: Site[]
}

const motifs = ['临江特产年货节', '望海湾夏日海岛游', '“文明出行 温暖回家”公益主题画面（春运特别版）']
const isDone = ({ status }: Medium) => status === 1
/**
 * A station is open while at least one medium isn't done; one without media would count as
 * finished.
 */
const isOpen = ({ media }: Site) => !media.every(isDone)

/**
 * Makes 38 orders: the first 25 are open and 0 to 8 days old, the other 13 are done and 3 to 15
 * days old.
 */
function sampleOrders(backEnd: BackEnd): Order[] {
  return Array.from({ length: 38 }, (_, index) => {
    const done = index >= 25
    const frameContent = inTurn(motifs, index)
    // Ids need to be distinct within a station, where the delete call searches: photos of the
    // station use `place` and `place + 10`, those of media start at 20.
    const attachment = (id: number, mediaNum: string, attachType: PhotoKind): Attachment =>
      ({ id, attachType, mediaNum, attachName: `${mediaNum}.jpg`, attachUrl: backEnd.samplePicture(`灯箱${mediaNum}`) })
    // One to three stations per order, with 2, 3 and 4 media, so an order with three stations has
    // nine.
    const sites = Array.from({ length: 1 + index % 3 }, (_, place): Site => {
      const { stationId, stationName } = inTurn(stations, index + place)
      return {
        station: String(stationId),
        stationName,
        photos: done ? [attachment(index * 100 + place, 'hbzr', 5), attachment(index * 100 + place + 10, 'zygc', 0)] : [],
        media: Array.from({ length: 2 + place }, (_, number): Medium => {
          // Steps of 4 per station leave room for its media, so numbers don't repeat within an
          // order: at index 2 the stations have 21 to 22, 25 to 27 and 29 to 32. Submitting a
          // whole order relies on this, since it picks media by number alone.
          const mediaNum = `YD-DX-${String(index * 10 + place * 4 + number + 1).padStart(4, '0')}`
          return {
            mediaNum, frameContent, mediaFormName: '单面灯箱', mediaLocationName: '二层候车厅东侧检票口上方', attachmentList: [attachment(0, '画面', 1)],
            ...(done ? { status: 1, statusDesc: '已完成', operateTime: momentText(daysFromNow(-index, '23:20')), dwAttachmentList: [attachment(index * 100 + 20 + number, mediaNum, 1)] } : { status: 0, statusDesc: '待作业', dwAttachmentList: [] })
          }
        })
      }
    })
    return {
      operationNum: `SKZY2026${String(1201 + index)}`, workOrderNum: `SK2026${String(5301 + index)}`, frameContent, publicBenefitType: index % 3 === 2 ? '公益' : '商业',
      daysAgo: done ? index - 22 : Math.floor(index / 3), sites
    }
  })
}

/**
 * Indexed by dateRangeType; each entry gives how many days back the list reaches. They are
 * functions so that the value is worked out at the time of the request.
 */
const firstDays = [() => 60, daysInto.month, daysInto.week, daysInto.day]

const service: Service = {
  users: [{ token: 'posting-station', role: '车站上刊作业员', does: '按车站拍照上传并提交审核', user: person('史建设'), permissions: [] }],
  path: '/railway-media-query',
  routes(backEnd) {
    // Kept for as long as these routes, and changed in place by the calls that add, delete and
    // submit.
    const orders = sampleOrders(backEnd)
    const nextId = numbering(90_000)
    const orderOf = ({ operationNum }: { operationNum?: string | null }) => orders.find(order => order.operationNum === operationNum) ?? refuse('该作业单不存在')
    // Finds the order first and then the station in it, with a separate refusal for each.
    const siteOf = (sent: { operationNum?: string | null; station?: Id | null }) =>
      orderOf(sent).sites.find(({ station }) => same(station, sent.station)) ?? refuse('该作业单没有此车站')
    // Orders with at least one open station. This is worked out from the media on each call, so
    // submitting the last medium moves an order to the records without any further step.
    const left = () => orders.filter(({ sites }) => sites.some(isOpen))

    // Progress counts media over all stations: an untouched order with stations of 2 and 3 media
    // shows 0/5.
    const row = ({ operationNum, workOrderNum, frameContent, publicBenefitType, sites }: Order): Operation => {
      const media = sites.flatMap(site => site.media)
      return {
        operationNum, workOrderNum, frameContent, publicBenefitType,
        stationName: sites.map(({ stationName }) => stationName).join('、'), taskProgress: `${media.filter(isDone).length}/${media.length}`
      }
    }
    type AtStation = OperationKey & { station: Id }

    return [
      get('/point-publish-operation/getToDoOperationCount', () => left().length),
      post<ListQuery & { statusFlag: number }>('/point-publish-operation/getPageList', ({ dateRangeType, stationName, statusFlag, ...paging }) => {
        // A missing or unknown range falls back to the first entry, 60 days.
        const days = (firstDays[Number(dateRangeType)] ?? firstDays[0]!)()
        const open = left()
        // A statusFlag of 1 keeps the orders that are in `open`; any other value keeps those that
        // aren't, which are the records. Rows are built before the search, because it also looks
        // in the joined station names.
        return paged(orders.filter(order => open.includes(order) === same(statusFlag, 1) && order.daysAgo <= days).map(row)
          .filter(row => matches(stationName, row.stationName, row.operationNum, row.frameContent)), paging)
      }),
      post<OperationKey>('/point-publish-operation/getOperationDetail', sent => {
        const { workOrderNum, daysAgo, sites } = orderOf(sent)
        // The application is dated three days before the order's own day. Station photos are kept
        // in one list and split by type here: 5 for the flame test, 0 for the work.
        return {
          workOrderNum, applyCompany: '车站传媒公司云州分公司', applyPerson: '江月', applyTime: dayText(daysFromNow(-daysAgo - 3)), contractNum: 'HT2026-1108', customerName: '临江特产馆',
          upPrintedTime: dayText(daysFromNow(-daysAgo)), downPrintedTime: dayText(daysFromNow(90)), remark: '',
          pointPublishOperationStationMediaVOList: sites.map(({ stationName, media, photos }) => ({
            stationName, completedQuantity: media.filter(isDone).length, sumQuantity: media.length,
            hbzrAttachmentList: photos.filter(({ attachType }) => attachType === 5), zpAttachmentList: photos.filter(({ attachType }) => attachType === 0),
            pointPublishOperationStationMediaDetailVOList: media
          }))
        }
      }),
      post<OperationKey>('/point-publish-operation/getStationSelectionList', sent =>
        orderOf(sent).sites.filter(isOpen).map(({ station, stationName }) => ({ station, stationName }))),
      post<AtStation>('/point-publish-operation/getStationOperationInfo', sent => {
        // Unlike the details of an order, this gives the photos of a single station.
        const { stationName, photos } = siteOf(sent)
        return {
          stationName, createTime: momentText(daysFromNow(0, '08:00')),
          hbzrAttachmentList: photos.filter(({ attachType }) => attachType === 5), zpAttachmentList: photos.filter(({ attachType }) => attachType === 0)
        }
      }),
      post<AtStation>('/point-publish-operation/getMediaSelectionList', sent =>
        siteOf(sent).media.filter(medium => !isDone(medium)).map(({ mediaNum }) => ({ mediaNum }))),
      post<AtStation & { mediaNumList: string[] }>('/point-publish-operation/getMediaOperationInfo', ({ mediaNumList, ...sent }) =>
        siteOf(sent).media.filter(({ mediaNum }) => mediaNumList?.includes(mediaNum)).map(({ mediaNum, dwAttachmentList }) => ({ mediaNum, dwAttachmentList }))),
      // New photos replace those of earlier days.
      post<DatedResult & OperationKey & { stationId: Id }>('/point-publish-operation/add', sent => {
        // This call names the station `stationId`, while siteOf looks for `station`.
        const site = siteOf({ ...sent, station: sent.stationId })
        // Turns addresses into attachments with fresh ids, so each can be deleted later. A missing
        // list gives no attachments.
        const attachments = (urls: readonly string[] | null | undefined, mediaNum: string, attachType: PhotoKind): Attachment[] =>
          (urls ?? []).map(attachUrl => ({ id: nextId(), attachType, attachUrl, mediaNum }))
        // Both kinds are replaced together, so leaving one of the lists out removes the photos of
        // that kind.
        site.photos = [...attachments(sent.canvasFlameRetardantExperimentUrls, 'hbzr', 5), ...attachments(sent.workCaptureImgUrls, 'zygc', 0)]
        for (const { mediaNum, mediaPointImgUrls } of sent.mediaImgInfos ?? []) {
          const medium = site.media.find(medium => medium.mediaNum === mediaNum) ?? refuse('该车站没有此媒体点位')
          // Media that aren't named keep their photos. The status stays as it is; submitToAudit is
          // what marks a medium as done.
          medium.dwAttachmentList = attachments(mediaPointImgUrls, mediaNum, 1)
        }
      }),
      post<AtStation & { mediaNumList: string[] }>('/point-publish-operation/submitToAudit', ({ mediaNumList, ...sent }) => {
        // With a station, just its media can be submitted; without one, those of the whole order,
        // found by its work order number.
        const sites = sent.station ? [siteOf(sent)] : orders.find(order => order.workOrderNum === sent.workOrderNum)?.sites ?? refuse('该作业单不存在')
        const media = sites.flatMap(site => site.media).filter(({ mediaNum }) => mediaNumList?.includes(mediaNum))
        // Numbers that match no medium are dropped silently, so this catches a list that is
        // missing, empty or entirely unknown.
        if (!media.length) refuse('请至少提交一个媒体点位')
        // The three checks come before the first change, so a batch is submitted as a whole or not
        // at all.
        if (media.some(isDone)) refuse('所选媒体点位已提交，请勿重复提交')
        if (media.some(({ dwAttachmentList }) => !dwAttachmentList?.length)) refuse('媒体点位缺少作业照片')
        // Changes the stored media, which takes them out of the selection lists and raises the
        // progress of the order.
        for (const medium of media) Object.assign(medium, { status: 1, statusDesc: '已完成', operateTime: momentText() })
      }),

      post<AtStation & Omit<Attachment, 'id'>>('/point-publish-attachment/add', sent => {
        const { attachType, attachUrl, attachName, mediaNum } = sent as Required<typeof sent> & Omit<Attachment, 'id'>
        const registered: Attachment = { id: nextId(), attachType, attachUrl, attachName, mediaNum }
        // listOf returns the stored array and not a copy, so the push is what saves the photo. It
        // is a constant declared further down, which works because it is first used when a request
        // comes in.
        listOf(siteOf(sent), registered).push(registered)
        // Sent back so that the app learns the new id, which it needs for deleting the photo.
        return registered
      }),
      post<AtStation & Attachment>('/point-publish-attachment/delete', sent => {
        const site = siteOf(sent)
        // The station's own photos are searched first, then those of each medium. These are the
        // stored arrays, so the splice removes the photo for good.
        for (const list of [site.photos, ...site.media.map(({ dwAttachmentList }) => dwAttachmentList!)]) {
          const index = list.findIndex(({ id }) => same(id, sent.id))
          // Ends the call after the first match; `void` drops the removed items, so they aren't
          // sent as the answer.
          if (index >= 0) return void list.splice(index, 1)
        }
        // Reached when no list of this station has the id, for example on a second delete.
        refuse('该照片不存在或已删除')
      })
    ]
  }
}

/** Photos belong to their medium or else to the station. */
const listOf = (site: Site, { attachType, mediaNum }: Attachment): Attachment[] =>
  attachType === 1 ? site.media.find(medium => medium.mediaNum === mediaNum)?.dwAttachmentList ?? refuse('该车站没有此媒体点位') : site.photos

export default service
