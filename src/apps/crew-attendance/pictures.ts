import { replyReader } from '@/api/reply'
import { smaller, type PictureService } from '@/composables/pictureService'
import { client } from './app'

/** The photo's service gives its reasons with any status. */
const uploads = replyReader(undefined, { anyStatus: true })

/** Where the photos of the crews go. */
export const photos: PictureService = {
  client,
  path: 'hr-manager/minio/upload',
  prepare: photo => smaller(photo, 20),
  async read(call) {
    const reply = await call.catch(() => undefined)
    // Something between the phone and the service has answered.
    const isForeign = typeof reply?.data === 'string'
    return uploads.dataOf(call, { refused: isForeign ? '上传失败' : '网络异常', broken: '网络超时' })
  }
}
