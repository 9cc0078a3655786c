/*
 * Tells the detail page how to load, show, accept and submit an order of each kind. The page's
 * data starts with `load`; the resulting order feeds `facts` and `photos.of`, and finally
 * `handIn`. The photo service chosen here and `handIn` belong together: a service that doesn't
 * register photos needs a `handIn` that sends them.
 */
import type { Fact } from '@/components/facts'
import type { PictureService } from '@/composables/usePictures'
import { $http } from './app'
import { feedbackPhotos, plainPhotos, supplementPhotos } from './pictures'
import { attachmentsOf, directionOf, photoOf, type Id, type Kind, type Photo, type Work } from './works'

/** The differences between the kinds of work on the detail page. */
interface Handling {
  load: (query: { id: Id }) => ReturnType<typeof $http.getDetail>
  facts: (work: Work) => Fact[]
  /** Marks the order as read. Only for kinds that require this before the work. */
  accept?: typeof $http.deployAccept
  photos: {
    title: string
    max: number
    of: (work: Work) => Photo[]
    /**
     * The order is passed as a function so that a service can read its current state at upload
     * time.
     */
    service: (id: Id, work: () => Work) => PictureService<Photo>
  }
  /**
   * Only kind 1 uses `photo`; the other kinds ignore it.
   */
  handIn: (id: Id, work: Work, photo: Photo) => ReturnType<typeof $http.addResult>
}

const place = ({ trainTypeNum, srcDeptName, trainNum }: Work): Fact[] => [['发布车型', trainTypeNum], ['归属所', srcDeptName], ['发布车号', trainNum]]
/**
 * Kept apart from `place` because kind 3 shows no carriage.
 */
const carriage = ({ carriageNo }: Work): Fact => ['车厢号', carriageNo]
const content = ({ mediaType, remark, adsContent }: Work): Fact[] => [['媒体类型', mediaType], ['备注', remark], ['广告内容', adsContent]]

/**
 * Kinds 1 and 3 have `accept`, matching `stepOf` in `works.ts`, which returns `read` for these two
 * only.
 */
export const handlings: Record<Kind, Handling> = {
  1: {
    load: $http.getDetail,
    facts: work => [['工单号', work.planTicketNo], ['工单类型', directionOf(work)], ...place(work), carriage(work), ...content(work)],
    accept: $http.deployAccept,
    photos: {
      title: '作业完成图片',
      max: 1,
      // The order holds a single address, so the list has one photo or none, and the photo has no
      // `id`.
      of: ({ operationAttachUrl }) => (operationAttachUrl ? [{ url: operationAttachUrl }] : []),
      service: () => plainPhotos
    },
    // The order counts as its own parent here: its `planTicketNo` and `id` are sent as the
    // parent's number and id.
    handIn: (id, { planTicketNo, id: parentWorkOrderId, planType, pubTypeId }, { url }) =>
      $http.addResult({ operationAttachUrl: url, id, parentWorkOrderNo: planTicketNo, parentWorkOrderId, planType, pubTypeId })
  },
  2: {
    load: $http.getDetail2,
    facts: work => [
      ['补料工单号', work.ticketNo], ['原工单号', work.planTicketNo], ['工单类型', directionOf(work)], ...place(work), carriage(work), ...content(work),
      ['补料数量', work.cplCount], ['补料原因', work.cplReason], ['补料备注', work.cplRemark]
    ],
    photos: {
      title: '作业完成图片',
      max: 1,
      // Drops attachments of type 1, so the order's document doesn't appear as a photo of the
      // work.
      of: work => attachmentsOf(work, 2).map(photoOf),
      service: supplementPhotos
    },
    handIn: (id, { parentWorkOrderNo, parentWorkOrderId }) => $http.addResult2({ id, parentWorkOrderNo, parentWorkOrderId })
  },
  3: {
    load: $http.getMediaDetail,
    facts: work => [['工单号', work.manageTicketNo], ['计划单号', work.planTicketNo], ['工单类型', '经营部反馈'], ...place(work), ...content(work)],
    accept: $http.deployAccept3,
    photos: {
      title: '经营部反馈图片',
      max: 3,
      of: ({ manageFeedbackAttList }) => (manageFeedbackAttList ?? []).map(photoOf),
      // `planTicketNo` is read anew for each registered photo, not once when the service is
      // created.
      service: (id, work) => feedbackPhotos(id, () => work().planTicketNo)
    },
    handIn: id => $http.addResult3({ id })
  }
}
