import { bySuccessOrCode } from '@/api/reply'
import { usePictures, type PictureService, type Pictures, type Stored } from '@/composables/usePictures'
import { mediaPictures, proofPictures, small } from '@/families/media/pictures'
import { client } from './app'

export { small }

const path = '/railway-media-query/oss-kelpie/upload'

export const photos = mediaPictures(client, path)
/** The photos with which a finished piece of work is handed in. */
export const proofs = proofPictures(client, path, '上传成功')

const failed = '上传失败'
const documents: PictureService = {
  client,
  path,
  timeout: 60_000,
  success: '上传成功',
  tooLarge: '文件太大，上传失败',
  read: call => bySuccessOrCode.dataOf(call, { refused: failed, status: failed, broken: failed })
}
const LARGEST = 30

/** Documents of any form, each stored as soon as it is picked. */
export const useDocuments = (max: number): Pictures => usePictures({
  service: documents,
  max,
  refuse: files => (files.some(({ size }) => size > LARGEST * 1024 * 1024) ? `文件大小不能超过${LARGEST}M` : undefined)
})

/** Said to whoever goes on while a document is on its way. */
export const unfinished = '请等待上传完成再操作！'

/** The stored documents, under the names by which the user knows them. */
export const namedFiles = ({ list }: Pictures): Required<Stored>[] =>
  list.flatMap(({ name, stored }) => (stored ? [{ ...stored, name }] : []))

/** The addresses in a text of the service, which holds several at once. */
export const addressesIn = (text: string | null | undefined, separator = ';'): string[] => text?.split(separator).filter(Boolean) ?? []

/** Pictures as the service takes them with a record: one text of all addresses, and the list as the form held it. */
export const joined = ({ urls }: Pictures): string => urls.join(';')
export const listed = ({ urls }: Pictures) => urls.map(src => ({ src, status: 'success' }))
