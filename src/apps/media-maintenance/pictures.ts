import { mediaPictures, proofPictures, small } from '@/families/media/pictures'
import { client } from './app'

export { small }

const path = '/railway-media-inspect/minio/upload'

/** The pictures of the confirmation forms. */
export const formPictures = (success?: string) => proofPictures(client, path, success)

/** While one is on its way, or has failed, a confirmation form stays. */
export const unfinished = '请等待图片上传成功！'

/** The pictures of reports and of another case's close-out: each tile tells what became of it. */
export const reportPictures = mediaPictures(client, path)
/** The reference pictures of media. */
export const mediumPictures = mediaPictures(client, path, 15)
