import type { Client } from '@/api/client'
import { dataOf } from '@/api/reply'
import { smaller } from '@/composables/pictureService'
import type { PictureService } from '@/composables/usePictures'
import { toast } from '@/platform/feedback'

/** Returns the address of a picture's thumbnail. */
export const small = (url: string): string => `${url}_200`

/**
 * Uploads pictures to the media services. `path` is relative to the base address of the mini-app. For pictures above
 * `megabytes` it shows the `remark`, but uploads them anyway, because the service decides.
 */
export const mediaPictures = (client: Client, path: string, megabytes = 20, remark = `图片限制大小${megabytes}M`): Omit<PictureService, 'read' | 'join'> => ({
  client,
  path,
  small,
  tooLarge: '上传失败，请重试！',
  async prepare(picked) {
    const picture = await smaller(picked)
    if (picture.size > megabytes * 1024 * 1024) toast(remark)
    return picture
  }
})

const tooLarge = '图片最大不能超过15M'
const failed = '图片上传失败'

/** The same for pictures that prove that work was done. Their limit is lower, and the timeout longer. */
export const proofPictures = (client: Client, path: string, success?: string): Omit<PictureService, 'join'> => ({
  ...mediaPictures(client, path, 15, tooLarge),
  timeout: 60_000,
  read: call => dataOf(call, { instead: failed, status: failed, broken: failed }),
  tooLarge,
  success
})
