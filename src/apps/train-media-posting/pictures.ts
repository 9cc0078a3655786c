import { dataOf, GONE } from '@/api/reply'
import { smaller } from '@/composables/pictureService'
import { UnsuitableFile, type Picture, type PictureService } from '@/composables/usePictures'
import { mediaPictures } from '@/families/media/pictures'
import { toast } from '@/platform/feedback'
import { $http, client } from './app'
import { attachmentsOf, photoOf, type Id, type Photo } from './works'

const LARGEST = 5 * 1024 * 1024

/** Takes no large ones. What it keeps joins the order only when that is handed in. */
export const storedOnly: PictureService<Photo> = {
  ...mediaPictures(client, '/railway-media-query/oss-kelpie/upload'),
  fields: () => ({ compressFlag: 'true' }),
  async prepare(picked) {
    const picture = await smaller(picked)
    if (picture.size > LARGEST) throw new UnsuitableFile('图片限制大小5M')
    return picture
  }
}

/** Each photo joins its supplement at once. */
export const supplementPhotos = (id: Id): PictureService<Photo> => ({
  ...storedOnly,
  record: `supplement ${id}`,
  join: async ({ url }) => ({ url, id: await dataOf($http.uploadSiteOperator({ id, operationAttachUrl: url })) }),
  async joined({ url }) {
    const supplement = await dataOf($http.getDetail2({ id }))
    return supplement && attachmentsOf(supplement, 2).map(photoOf).find(photo => photo.url === url)
  },
  remove: photo => dataOf($http.deleteSiteOperator({ id, attId: photo.id }), { done: GONE })
})

/** Each photo joins its feedback at once; only the feedback itself tells the photo's id. */
export function feedbackPhotos(id: Id, ticketNo: () => string | undefined): PictureService<Photo> {
  const idOf = async (url: string) =>
    (await dataOf($http.getMediaDetail({ id })))?.manageFeedbackAttList?.find(({ attachmentUrl }) => attachmentUrl === url)?.id
  return {
    ...storedOnly,
    record: `feedback ${id}`,
    async join(file) {
      const registered = await dataOf($http.uploadMediaAdd({ attachmentName: file.name, attachmentUrl: file.url, mediaId: id, ticketNo: ticketNo() }))
      const url = registered?.attachmentUrl ?? file.url
      // It is registered all the same when its id can't be learned yet.
      return { url, id: await idOf(url).catch(() => undefined) }
    },
    async joined({ url }) {
      const attId = await idOf(url)
      return attId === undefined ? undefined : { url, id: attId }
    },
    async remove(photo) {
      await dataOf($http.uploadMediaDel({ id: photo.id ?? await idOf(photo.url) }), { done: GONE })
      toast('删除成功')
    }
  }
}

/** The first photo proves the work, so a further one that failed holds nothing up; one on its way would be lost. */
export const areReady = ([first, ...others]: readonly Pick<Picture, 'state'>[]): boolean =>
  first?.state === 'stored' && others.every(({ state }) => state === 'stored' || state === 'failed')
