/*
 * Provides the address, the reading of answers and, if asked for, the shrinking that an upload of
 * depot pictures needs. `read` never throws on a bad answer but returns a failure text, while
 * `compressed` rejects, so that a large picture that cannot be shrunk is not handed on.
 */
import type { Client, Envelope } from '@/api/client'
import { compressImage, PICTURE_LIMIT } from '@/common/utils/compressImage'
import { fromJson } from '@/common/utils/json'
import { log } from '@/platform/log'
import type { PictureService, Sent } from '../pictures'

const failed = (reason?: string): Sent => ({ failure: `上传失败： ${reason || '服务异常，请稍后重试'}` })

function read({ statusCode, data }: { statusCode: number; data: string }): Sent {
  if (statusCode !== 200) return failed()
  try {
    const { code, msg, data: stored } = fromJson<Envelope<{ url?: string }>>(data) ?? {}
    // The code may be 200 or "200". A success without an address counts as a failure, and a
    // missing or empty `msg` gives the general text.
    return Number(code) === 200 && stored?.url ? { url: stored.url } : failed(msg)
  } catch (error) {
    log.error('响应数据处理失败', error)
    return failed()
  }
}

async function compressed(picture: File): Promise<File> {
  if (picture.size <= PICTURE_LIMIT) return picture
  try {
    return await compressImage(picture)
  } catch (error) {
    log.write('compress', error)
    throw new Error('图片过大，请压缩后再次上传')
  }
}

/** The depot service's store of pictures, at a path behind the mini-app's base address. */
export const depotPictures = (client: Client, path: string, { compress = false } = {}): PictureService => ({
  // A function, so that the base address and the login header are read at each call and not once
  // at creation.
  to: () => ({ url: client.baseUrl() + path, header: client.header() }),
  read,
  broken: failed(),
  ...(compress && { prepare: compressed })
})
