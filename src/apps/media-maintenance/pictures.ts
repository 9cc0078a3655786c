import { mediaPictures, proofPictures, small } from '@/families/media/pictures'
import { client } from './app'

export { small }

const path = '/railway-media-inspect/minio/upload'

/** Uploads for the confirmation forms. */
export const formPictures = (success?: string) => proofPictures(client, path, success)

/** Shown if a confirmation form is submitted before all uploads have succeeded. */
export const unfinished = '请等待图片上传成功！'

/** Uploads for reports and close-outs. Each thumbnail shows the state of its upload. */
export const reportPictures = mediaPictures(client, path)
/** Uploads for the reference pictures of media. */
export const mediumPictures = mediaPictures(client, path, 15)
