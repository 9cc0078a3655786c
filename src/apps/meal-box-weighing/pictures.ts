import { dataOf } from '@/api/reply'
import type { PictureService, Stored } from '@/composables/usePictures'
import { proofPictures } from '@/families/media/pictures'
import { $http, client } from './app'
import type { Material } from './records'

export interface Photo extends Stored {
  intranetUrl: string
  extranetUrl: string
}

const failed = '图片上传失败'

export const photoService: PictureService<Photo> = {
  ...proofPictures(client, '/orderingfood/item/uploadFile', '上传成功'),
  small: undefined,
  async read(call) {
    const stored = await dataOf(call, { instead: failed, status: failed, broken: failed })
    return stored && { ...stored, url: stored.extranetUrl }
  },
  // Failures don't matter: the photo leaves the form at once, and a record only contains the photos that it names.
  remove: async ({ extranetUrl }) => void $http.deleteFile({ fileUrl: extranetUrl }).catch(() => {})
}

/** The photo fields of a record. Missing photos are empty texts. */
export const photoFields = ([first, second, third]: readonly Photo[]): Partial<Material> => ({
  picture1: first?.intranetUrl ?? '',
  picture1Ext: first?.extranetUrl ?? '',
  picture2: second?.intranetUrl ?? '',
  picture2Ext: second?.extranetUrl ?? '',
  picture3: third?.intranetUrl ?? '',
  picture3Ext: third?.extranetUrl ?? ''
})
