import type { Client } from '@/api/client'
import { replyReader } from '@/api/reply'
import { compressImage, PICTURE_LIMIT } from '@/common/utils/compressImage'
import { UserError } from '@/common/utils/messages'
import { usePictures, type PictureService } from '@/composables/usePictures'
import { log } from '@/platform/log'

const { dataOf } = replyReader(({ code }) => Number(code) === 200)
const failed = '服务异常，请稍后重试'

async function compressed(picture: File): Promise<File> {
  if (picture.size <= PICTURE_LIMIT) return picture
  try {
    return await compressImage(picture)
  } catch (error) {
    log.write('compress', error)
    throw new UserError('图片过大，请压缩后再次上传')
  }
}

/** Uploads pictures to the depot service. `path` is relative to the base address of the mini-app. */
export const depotPictures = (client: Client, path: string, { compress = false } = {}): PictureService => ({
  client,
  path,
  timeout: 60_000,
  ...(compress && { prepare: compressed }),
  async read(call) {
    try {
      const stored = await dataOf(call, { refused: failed, status: failed, broken: failed })
      if (!stored?.url) throw new UserError(failed)
      return stored
    } catch (error) {
      throw new UserError(`上传失败： ${(error as Error).message}`)
    }
  }
})

/** The pictures of a depot form: at most five. `bytes` is the maximum size of each. */
export const useDepotPictures = (service: PictureService, bytes = 10_240_000) => usePictures({
  service: { ...service, largest: { bytes, text: `图片不能超过${Math.floor(bytes / 1024 / 1024)}MB` } },
  max: 5
})
