import type { Pictures } from '@/composables/usePictures'
import { mediaPictures, proofPictures, small } from '@/families/media/pictures'
import { client } from './app'

export { small }

const path = '/railway-media-inspect/minio/upload'

/** Uploads for the confirmation forms. */
export const formPictures = (success?: string) => proofPictures(client, path, success)

/** For the check of a form's pictures. If an upload has failed, waiting doesn't help, and the usual text says so. */
export const unfinished = ({ sending }: Pick<Pictures, 'sending'>) => (sending ? '请等待图片上传成功！' : undefined)

/** Uploads for reports and close-outs. Each thumbnail shows the state of its upload. */
export const reportPictures = mediaPictures(client, path)
/** Uploads for the reference pictures of media. */
export const mediumPictures = mediaPictures(client, path, 15)
