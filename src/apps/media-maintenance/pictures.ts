import { dataOf } from '@/api/reply'
import { mediaPictures, small } from '@/components/media/pictures'
import type { PictureService } from '@/components/pictures/pictures'
import { client } from './app'

export { small }

const path = '/railway-media-inspect/minio/upload'
const tooLarge = '图片最大不能超过15M'
const failed = '图片上传失败'

/** The pictures of the confirmation forms. */
export const formPictures = (success?: string): PictureService => ({
  ...mediaPictures(client, path, 15, tooLarge),
  timeout: 60_000,
  read: call => dataOf(call, { instead: failed, status: failed, broken: failed }),
  tooLarge,
  success
})

/** While one is on its way, or has failed, a confirmation form stays. */
export const unfinished = '请等待图片上传成功！'

/** The pictures of reports and of another case's close-out: each tile tells what became of it. */
export const reportPictures = mediaPictures(client, path)
/** The reference pictures of media. */
export const mediumPictures = mediaPictures(client, path, 15)
