import { dataOf } from '@/api/reply'
import type { PictureService } from '@/components/pictures/service'
import { log } from '@/platform/log'
import { compress } from '@/platform/pictures'
import { client } from './app'

const failed = '上传失败'

/** Where the photos of the crews go. */
export const photos: PictureService = {
  client,
  path: 'hr-manager/minio/upload',
  prepare: photo => compress(photo, { quality: 20 }).catch(error => {
    log.write('compress', error)
    return photo
  }),
  async read(call) {
    const reply = await call.catch(() => undefined)
    // Something between the phone and the service has answered.
    const isForeign = typeof reply?.data === 'string'
    return dataOf(call, { refused: isForeign ? failed : '网络异常', status: failed, broken: '网络超时' })
  }
}
