import type { Envelope } from '../../api/client'
import { fromJson } from '../../common/utils/json'
import type { PictureService, Sent } from '../../components/pictures'
import { toast } from '../../platform/feedback'
import { client } from './app'

type Answer = Parameters<PictureService['read']>[0]

const to = () => ({ url: `${client.baseUrl()}/railway-media-inspect/minio/upload`, header: client.header() })

function bodyOf({ data }: Answer): Envelope<{ url?: string }> {
  try {
    return fromJson<Envelope<{ url?: string }> | null>(data) ?? {}
  } catch {
    return {}
  }
}

/** The address under which the service serves a small form of a stored picture. */
export const small = (url: string) => `${url}_200`

const tooLarge = '图片最大不能超过15M'

/** The pictures of the confirmation forms. A large one is remarked on and sent all the same: the service decides. */
export const formPictures = (successToast?: string): PictureService => ({
  to,
  small,
  async prepare(picture) {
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
export const reportPictures: PictureService = {
  to: () => ({ ...to(), timeout: 30_000 }),
  small,
  read(answer): Sent {
    if (answer.statusCode === 413) return { failure: '重新上传！', toast: '上传失败，请重试！' }
    const { returnCode, returnMsg, data } = bodyOf(answer)
    return String(returnCode) === '200' && data?.url ? { url: data.url } : { failure: `上传失败: ${returnMsg ?? ''}` }
  }
}
