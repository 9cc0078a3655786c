import { RequestFailure } from '@/api/client'
import { dataOf, GONE } from '@/api/reply'
import type { PictureService } from '@/composables/usePictures'
import { mediaPictures } from '@/families/media/pictures'
import { toast } from '@/platform/feedback'
import { $http, client } from './app'
import { photoOf, type OperationKey, type Photo, type PhotoKind, type Station } from './records'

export const store = mediaPictures(client, '/railway-media-query/oss-kelpie/upload')

/**
 * The photos of one group at a station. Each counts as stored once the posting service has registered it, and is
 * deleted there. `mediaNum` is the medium that it shows, or the name of a group that shows none.
 */
export const stationPhotos = (where: OperationKey & Pick<Station, 'station'>, mediaNum: string, attachType: PhotoKind): PictureService<Photo> => ({
  ...store,
  record: [where.workOrderNum, where.operationNum, where.station, mediaNum].join(),
  async join({ name, url }) {
    try {
      const registered = await dataOf($http.addMedia({ ...where, mediaNum, attachType, attachName: name, attachUrl: url }))
      return registered && photoOf(registered)
    } catch (error) {
      // Nobody would find the file again. Without an answer, the service may have registered it all the same.
      if (!(error instanceof RequestFailure)) void $http.deletePic({ url }).catch(() => {})
      throw error
    }
  },
  async joined({ url }) {
    const groups = attachType === 1
      ? (await dataOf($http.getMediaOperationInfo({ ...where, mediaNumList: [mediaNum] })))?.map(({ dwAttachmentList }) => dwAttachmentList)
      : await dataOf($http.getStationOperationInfo(where)).then(found => [found?.hbzrAttachmentList, found?.zpAttachmentList])
    const registered = groups?.flatMap(photos => photos ?? []).find(({ attachUrl }) => attachUrl === url)
    return registered && photoOf(registered)
  },
  async remove({ id, attachUrl }) {
    const { station, operationNum } = where
    await dataOf($http.deleteMedia({ id, attachType, attachUrl, station, operationNum }), { done: GONE })
    toast('删除成功')
  }
})
