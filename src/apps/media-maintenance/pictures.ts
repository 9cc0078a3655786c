import type { Envelope } from '@/api/client'
import { fromJson } from '@/common/utils/json'
import { mediaPictures, small, smaller } from '@/components/media/pictures'
import type { PictureService, Sent } from '@/components/pictures'
import { toast } from '@/platform/feedback'
import { client } from './app'

type Answer = Parameters<PictureService['read']>[0]

const path = '/railway-media-inspect/minio/upload'

function bodyOf({ data }: Answer): Envelope<{ url?: string }> {
  try {
    return fromJson<Envelope<{ url?: string }> | null>(data) ?? {}
  } catch {
    return {}
  }
}

export { small }

const tooLarge = '图片最大不能超过15M'

/** The pictures of the confirmation forms. A large one is remarked on and sent all the same: the service decides. */
export const formPictures = (successToast?: string): PictureService => ({
  to: () => ({ url: client.baseUrl() + path, header: client.header() }),
  small,
  async prepare(file) {
    const picture = await smaller(file)
    if (picture.size > 15 * 1024 * 1024) toast(tooLarge)
    return picture
  },
  read(answer): Sent {
    const { returnCode, data } = bodyOf(answer)
    if (String(returnCode) === '200' && data?.url) return { url: data.url, toast: successToast }
    const large = answer.statusCode === 413 || String(returnCode) === '413'
    return { failure: '上传失败', toast: large ? tooLarge : '图片上传失败' }
  }
})

/** The pictures of reports and of another case's close-out: each tile tells what became of it. */
export const reportPictures = mediaPictures(client, path)
/** The reference pictures of media. */
export const mediumPictures = mediaPictures(client, path, 15)
