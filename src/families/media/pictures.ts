import type { Client } from '@/api/client'
import { dataOf } from '@/api/reply'
import { smaller } from '@/composables/pictureService'
import type { PictureService } from '@/composables/usePictures'
import { toast } from '@/platform/feedback'

/** The small form of a stored picture, for tiles. */
export const small = (url: string): string => `${url}_200`

/**
 * The media services' store of pictures, at a path behind the mini-app's base address. A picture of more megabytes
 * is remarked on, and sent all the same: the service decides.
 */
export const mediaPictures = (client: Client, path: string, megabytes = 20, remark = `图片限制大小${megabytes}M`): Omit<PictureService, 'read' | 'join' | 'joined'> => ({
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

/** The same store for pictures that prove work done: smaller ones, with more time for each. */
export const proofPictures = (client: Client, path: string, success?: string): Omit<PictureService, 'join' | 'joined'> => ({
  ...mediaPictures(client, path, 15, tooLarge),
  timeout: 60_000,
  read: call => dataOf(call, { instead: failed, status: failed, broken: failed }),
  tooLarge,
  success
})
