import { warehouseUploadToken } from '@/api/settings'
import { UserError } from '@/common/utils/messages'
import type { Checks } from '@/composables/checks'
import { usePictures, type Pictures, type PicturesOptions, type PictureService } from '@/composables/usePictures'
import { client } from './app'
import { anyReply, isSuccess } from './replies'

/** A stored photo. Forms send its `path`; `url` is for showing it. */
export interface Photo {
  url: string
  path: string
}

const LATER = '上传失败，请稍后重试'

/** `failed` is the message if the service has stored nothing and gives no reason. */
const store = (failed: string, success: string): PictureService<Photo> => ({
  client,
  path: 'api/file/uploadMinIoForAll',
  header: () => ({ inspToke: warehouseUploadToken }),
  timeout: 60_000,
  async read(call) {
    const body = await anyReply.bodyOf(call, { instead: LATER, broken: LATER })
    if (!body.data?.path) throw new UserError((!isSuccess(body) && body.msg) || failed)
    const { path, url } = body.data
    return { path, url: url || path }
  },
  success
})

export const usePhotos = (options: Omit<PicturesOptions<Photo>, 'service' | 'max'>, { failed = LATER, success = '上传成功' } = {}): Pictures<Photo> =>
  usePictures({ service: store(failed, success), max: 3, full: '最多上传3张照片', ...options })

/** The photos' paths as the service expects them. */
export const pathsOf = (photos: Pictures<Photo>): string => photos.stored.map(({ path }) => path).join(',')

/** The check for the photos of a form. */
export const photosCheck = (photos: Pictures<Photo>, row: string, missing?: string): Checks[number] =>
  photos.check({ missing, row, unfinished: photos.sending ? '请等待图片上传完成后再操作！' : undefined })

/** The photos of a stored record. Paths and addresses are separated by ",". */
export function storedPhotos(paths: string | null | undefined, addresses: string | null | undefined): Photo[] {
  const urls = addresses?.split(',') ?? []
  return (paths ?? '').split(',').map((path, place) => ({ path, url: urls[place] || path })).filter(({ path }) => path)
}
