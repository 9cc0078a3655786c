import { dataOf, GONE } from '@/api/reply'
import { smaller } from '@/composables/pictureService'
import type { Picture, PictureService } from '@/composables/usePictures'
import { mediaPictures } from '@/families/media/pictures'
import { toast } from '@/platform/feedback'
import { $http, client } from './app'
import { type Id, type Photo } from './works'

/** Uploads photos of at most 5 MB. They are added to the order when it is submitted. */
export const plainPhotos: PictureService<Photo> = {
  ...mediaPictures(client, '/railway-media-query/oss-kelpie/upload'),
  fields: () => ({ compressFlag: 'true' }),
  prepare: smaller,
  largest: { bytes: 5 * 1024 * 1024, text: '图片限制大小5M' }
}

/** Adds each photo to the supplementary order immediately. */
export const supplementPhotos = (id: Id): PictureService<Photo> => ({
  ...plainPhotos,
  record: `supplement ${id}`,
  join: async ({ url }) => ({ url, id: await dataOf($http.uploadSiteOperator({ id, operationAttachUrl: url })) }),
  remove: photo => dataOf($http.deleteSiteOperator({ id, attId: photo.id }), { done: GONE })
})

/** Adds each photo to the feedback immediately. The photo's id has to be read from the feedback, because the answer lacks it. */
export function feedbackPhotos(id: Id, ticketNo: () => string | undefined): PictureService<Photo> {
  const idOf = async (url: string) =>
    (await dataOf($http.getMediaDetail({ id })))?.manageFeedbackAttList?.find(({ attachmentUrl }) => attachmentUrl === url)?.id
  return {
    ...plainPhotos,
    record: `feedback ${id}`,
    async join(file) {
      const registered = await dataOf($http.uploadMediaAdd({ attachmentName: file.name, attachmentUrl: file.url, mediaId: id, ticketNo: ticketNo() }))
      const url = registered?.attachmentUrl ?? file.url
      // The photo is registered even if loading its id fails.
      return { url, id: await idOf(url).catch(() => undefined) }
    },
    async remove(photo) {
      await dataOf($http.uploadMediaDel({ id: photo.id ?? await idOf(photo.url) }), { done: GONE })
      toast('删除成功')
    }
  }
}

/** Whether the photos can be submitted. Only the first is required, so others may have failed, but none may still be uploading. */
export const canSubmit = ([first, ...others]: readonly Pick<Picture, 'state'>[]): boolean =>
  first?.state === 'stored' && others.every(({ state }) => state === 'stored' || state === 'failed')
