import { RequestFailure } from '@/api/client'
import { dataOf } from '@/api/reply'
import { readUsual } from '@/composables/pictureService'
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
  async read(call) {
    const file = await readUsual(call)
    if (!file?.url) return
    try {
      const registered = await dataOf($http.addMedia({ ...where, mediaNum, attachType, attachName: file.name, attachUrl: file.url }))
      return registered && photoOf(registered)
    } catch (error) {
      // Nobody would find the file again. Without an answer, the service may have registered it all the same.
      if (!(error instanceof RequestFailure)) void $http.deletePic({ url: file.url }).catch(() => {})
      throw error
    }
  },
  async remove({ id, attachUrl }) {
    const { station, operationNum } = where
    await dataOf($http.deleteMedia({ id, attachType, attachUrl, station, operationNum }))
    toast('删除成功')
  }
})
