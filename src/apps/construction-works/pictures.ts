import { bySuccessOrCode } from '@/api/reply'
import { usePictures, type PictureService, type Pictures, type Stored } from '@/composables/usePictures'
import { mediaPictures, proofPictures, small } from '@/families/media/pictures'
import { client } from './app'

export { small }

const path = '/railway-media-query/oss-kelpie/upload'

export const photos = mediaPictures(client, path)
/** Uploads for photos of finished work. */
export const workPhotos = proofPictures(client, path, '上传成功')

const failed = '上传失败'
const documents: PictureService = {
  client,
  path,
  timeout: 60_000,
  success: '上传成功',
  tooLarge: '文件太大，上传失败',
  read: call => bySuccessOrCode.dataOf(call, { refused: failed, status: failed, broken: failed })
}
/** The size limit of a document in MB. */
const MAX_SIZE = 30

/** Uploads for documents of any type. Each is uploaded as soon as it is picked. */
export const useDocuments = (max: number): Pictures => usePictures({
  service: documents,
  max,
  refuse: files => (files.some(({ size }) => size > MAX_SIZE * 1024 * 1024) ? `文件大小不能超过${MAX_SIZE}M` : undefined)
})

/** Shown if the user continues while a document is uploading. */
export const unfinished = '请等待上传完成再操作！'

/** The uploaded documents with their original file names. */
export const namedFiles = ({ list }: Pictures): Required<Stored>[] =>
  list.flatMap(({ name, stored }) => (stored ? [{ ...stored, name }] : []))

/** Splits a text with several addresses. */
export const addressesIn = (text: string | null | undefined, separator = ';'): string[] => text?.split(separator).filter(Boolean) ?? []

/** Records are sent with their pictures in two forms: `joinedUrls` as one text, and `pictureList` as a list. */
export const joinedUrls = ({ urls }: Pictures): string => urls.join(';')
export const pictureList = ({ urls }: Pictures) => urls.map(src => ({ src, status: 'success' }))
