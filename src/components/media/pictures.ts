import type { Client, Envelope } from '@/api/client'
import { compressImage, PICTURE_LIMIT } from '@/common/utils/compressImage'
import { fromJson } from '@/common/utils/json'
import { toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import type { PictureService, Sent } from '../pictures'

/** The small form of a stored picture, for tiles. */
export const small = (url: string): string => `${url}_200`

/** A picture that a weak network can carry; it stays as it is when it cannot be made smaller. */
export async function smaller(picture: File): Promise<File> {
  if (picture.size <= PICTURE_LIMIT) return picture
  try {
    return await compressImage(picture)
  } catch (error) {
    // The service may know a form of picture that this web view does not.
    log.write('compress', error)
    return picture
  }
}

/**
 * The media services' store of pictures, at a path behind the mini-app's base address. A picture of more megabytes
 * is remarked on, and sent all the same: the service decides.
 */
export function mediaPictures(client: Client, path: string, megabytes = 20): PictureService {
  function read({ statusCode, data }: { statusCode: number; data: string }): Sent {
    if (statusCode === 413) return { failure: '重新上传！', toast: '上传失败，请重试！' }
    const { returnCode, returnMsg = '', data: stored } = fromJson<Envelope<{ url: string }>>(data)
    if (String(returnCode) === '200' && stored?.url) return { url: stored.url }
    // The tile has no room for a long reason.
    return { failure: `上传失败: ${returnMsg}`, toast: returnMsg }
  }

  return {
    to: () => ({ url: client.baseUrl() + path, header: client.header(), timeout: 30_000 }),
    async prepare(file) {
      const picture = await smaller(file)
      if (picture.size > megabytes * 1024 * 1024) toast(`图片限制大小${megabytes}M`)
      return picture
    },
    read,
    small
  }
}
