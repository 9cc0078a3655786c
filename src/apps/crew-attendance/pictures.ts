import { replyReader } from '@/api/reply'
import { smaller, type PictureService } from '@/composables/pictureService'
import { client } from './app'

/** The upload service sends its messages with any HTTP status. */
const uploads = replyReader(undefined, { anyStatus: true })

/** Uploads the photos of the crews. */
export const photos: PictureService = {
  client,
  path: 'hr-manager/minio/upload',
  prepare: photo => smaller(photo, 20),
  async read(call) {
    const reply = await call.catch(() => undefined)
    // A text comes from a gateway, not from the service.
    const isFromGateway = typeof reply?.data === 'string'
    return uploads.dataOf(call, { refused: isFromGateway ? '上传失败' : '网络异常', broken: '网络超时' })
  }
}
