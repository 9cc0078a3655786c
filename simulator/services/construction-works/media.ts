/*
 * Serves the media points of a project and moves them through their states by changing the shared
 * Point objects in place. Confirming the sizes takes a point from 0 to 1, reading the classified
 * list brings it to 2, and a builder's report takes it from 2 or 6 to 3. The supervisor's audit
 * then sends it on to 4 or back to 2. Each handler finds its point through pointOf and checks the
 * current state before changing it.
 */
import type { OfProject, PointReport } from '@/apps/construction-works/endpoints'
import { pointStates, type MediaPoint } from '@/apps/construction-works/mediaPoints'
import { dayText, get, post, refuse, same, type BackEnd, type Caller, type Id, type Route, type Sent } from '../../framework'
import { dictionary } from './samples'
import { onlyBuilders, onlySupervisors, supervises, type Find, type Point, type Site } from './site'

type OfPoint = OfProject & { mediaNum: string }

/** The next action the service expects from the caller, as JSON. */
function actionFor({ mediaStatus }: Point, caller: Caller): string | null {
  // Supervisors get an action in state 3 alone, builders in 0, 2 and 6. In state 1, for instance,
  // both get null, because the point is waiting for its picture.
  const action = (bizType: number, buttonDesc: string) => JSON.stringify({ bizType, opt: [{ buttonDesc }] })
  if (supervises(caller)) return mediaStatus === 3 ? action(2, '监理审核') : null
  if (mediaStatus === 0) return action(0, '尺寸确认')
  return mediaStatus === 2 || mediaStatus === 6 ? action(1, mediaStatus === 6 ? '整改完成' : '施工完成') : null
}

export function mediaRoutes(find: Find, backEnd: BackEnd): Route[] {
  // An unknown project is refused by find and an unknown number here, so callers can use the
  // result without a null check.
  const pointOf = (sent: Sent<OfPoint>): Point => find(sent).points.find(({ mediaNum }) => mediaNum === sent.mediaNum) ?? refuse('该媒体点位不存在')
  const descOf = ({ mediaStatus }: Point) => String(pointStates[mediaStatus]?.text ?? '')

  /** The service adds the picture of a point with confirmed sizes when the list is read for the second time. */
  function readList({ points }: Site): Point[] {
    // pictureIsDue starts out undefined. The first read finds it falsy and flips it to true; the
    // second moves the point to state 2 and flips it back to false.
    for (const point of points) {
      if (point.mediaStatus !== 1) continue
      if (point.pictureIsDue) Object.assign(point, { mediaStatus: 2, frameImgUrl: backEnd.samplePicture(`灯箱${point.mediaNum}`), frameConfirmRemarks: '画面已核对，按此版本制作' })
      point.pictureIsDue = !point.pictureIsDue
    }
    return points
  }
  const rowOf = (point: Point) => ({ id: point.id, mediaNum: point.mediaNum, oldMediaNum: point.oldMediaNum, mediaStatus: point.mediaStatus, mediaStatusDesc: descOf(point) })

  /** Stores what a form sends, but never the point's identity or state. */
  function update(sent: Sent<MediaPoint>): void {
    const point = pointOf(sent as Sent<OfPoint>)
    // These values are taken before the assignment and written last, so they win over fields of
    // the same name in the form. extInfo is cleared because getMediaDetail works it out anew for
    // each caller.
    const { id, mediaNum, mediaStatus, isRebuilt, pictureIsDue } = point
    Object.assign(point, sent, { id, mediaNum, mediaStatus, isRebuilt, pictureIsDue, extInfo: null })
  }
  // The argument fixes the state a report must start from: 2 for first construction, 6 for
  // rectification. Both end in 3 and drop the supervisor's earlier remarks.
  const finish = (from: number) => ({ operateUrls, remark, ...sent }: Sent<PointReport>, caller: Caller) => {
    onlyBuilders(caller)
    const point = pointOf(sent)
    if (point.mediaStatus !== from) refuse(`该媒体状态为“${descOf(point)}”，不能上报施工`)
    if (!operateUrls?.length) refuse('请上传作业图片')
    Object.assign(point, { mediaStatus: 3, constructionCompletionAttUrls: operateUrls.join(), constructionCompletionRemarks: remark, constructionCompletionDate: dayText(), supervisionConfirmRemarks: null })
  }

  return [
    get('/project/media/getAdvertisingMediaParameter', () => dictionary),
    post<OfProject>('/project/media/getMediaStatusClassification', sent => {
      const points = readList(find(sent))
      // A project with 14 points, four of them rebuilt, answers with ten added rows, four rebuilt
      // rows, a total of 14 and a gzMediaCount of 4.
      const [rebuilt, added] = [points.filter(({ isRebuilt }) => isRebuilt), points.filter(({ isRebuilt }) => !isRebuilt)]
      return { xzMediaList: added.map(rowOf), gzMediaList: rebuilt.map(rowOf), totalMediaCount: points.length, gzMediaCount: rebuilt.length }
    }),
    post<OfProject>('/project/media/getMediaSelectionList', sent => find(sent).points.map(point => ({ mediaNum: point.mediaNum, mediaStatusDesc: descOf(point) }))),
    post<OfPoint>('/project/media/getMediaDetail', (sent, caller) => {
      const point = pointOf(sent)
      return { ...point, mediaStatusDesc: descOf(point), supervisionFlag: supervises(caller) ? 1 : 0, extInfo: actionFor(point, caller) }
    }),

    post<MediaPoint>('/project/media/modify', (sent, caller) => {
      onlyBuilders(caller)
      update(sent)
    }),
    post<MediaPoint>('/project/media/confirmMediaSize', (sent, caller) => {
      onlyBuilders(caller)
      const point = pointOf(sent as Sent<OfPoint>)
      if (point.mediaStatus !== 0) refuse('该媒体尺寸已确认，请勿重复提交')
      update(sent)
      point.mediaStatus = 1
    }),
    post<PointReport>('/project/media/finishConstruction', finish(2)),
    post<PointReport>('/project/media/finishConstructionForRectification', finish(6)),
    post<OfPoint & { auditFlag: Id; remark: string }>('/project/media/supervisionAudit', ({ auditFlag, remark, ...sent }, caller) => {
      onlySupervisors(caller)
      const point = pointOf(sent)
      if (point.mediaStatus !== 3) refuse('该媒体不在监理审核中')
      // A rejected point goes back to 2 even if it was reported from 6, so its next report goes
      // through finishConstruction.
      Object.assign(point, same(auditFlag, 1) ? { mediaStatus: 4, supervisionConfirmRemarks: null } : { mediaStatus: 2, supervisionConfirmRemarks: remark })
    })
  ]
}
