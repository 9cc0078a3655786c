import { hasNoAnswer } from '@/api/failure'
import { dataOf, GONE } from '@/api/reply'
import type { PictureService } from '@/composables/usePictures'
import { mediaPictures } from '@/families/media/pictures'
import { toast } from '@/platform/feedback'
import { $http, client } from './app'
import { photoOf, type OperationKey, type Photo, type PhotoKind, type Station } from './records'

export const store = mediaPictures(client, '/railway-media-query/oss-kelpie/upload')

/**
 * Uploads for one group of photos at a station. Each photo is registered with the order immediately after its upload.
 * `mediaNum` is the number of the medium, or a fixed name for groups that don't belong to a medium.
 */
export const stationPhotos = (where: OperationKey & Pick<Station, 'station'>, mediaNum: string, attachType: PhotoKind): PictureService<Photo> => ({
  ...store,
  record: [where.workOrderNum, where.operationNum, where.station, mediaNum].join(),
  async join({ name, url }) {
    try {
      const registered = await dataOf($http.addMedia({ ...where, mediaNum, attachType, attachName: name, attachUrl: url }))
      return registered && photoOf(registered)
    } catch (error) {
      // Delete the file, which is now unused. If there was no answer, keep it: the service may have registered it.
      if (!hasNoAnswer(error)) void $http.deletePic({ url }).catch(() => {})
      throw error
    }
  },
  async remove({ id, attachUrl }) {
    const { station, operationNum } = where
    await dataOf($http.deleteMedia({ id, attachType, attachUrl, station, operationNum }), { done: GONE })
    toast('删除成功')
  }
})
