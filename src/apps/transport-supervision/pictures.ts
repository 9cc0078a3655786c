import { dataOf } from '@/api/reply'
import { smaller } from '@/composables/pictureService'
import { usePictures } from '@/composables/usePictures'
import { LARGEST, MOST_ATTACHMENTS, TOO_MANY } from '@/families/supervision/attachments'
import { videoDuration } from '@/platform/pictures'
import { client } from './app'

const failed = '上传失败'
const tooLarge = '上传图片超过15M'
/** The limit is 15 seconds, but cameras stop a little late. */
const MAX_SECONDS = 16

/** Why a video is refused. A video that the web view can't play is accepted. */
async function faultOf(video: File): Promise<string | undefined> {
  if ((await videoDuration(video).catch(() => 0)) > MAX_SECONDS) return '上传视频时长超过15S'
  return video.size > LARGEST ? '上传视频大小超过15M' : undefined
}

/** The pictures and videos of a problem or of a step. With `workFlowId`, they are stored under that work order. */
export const useAttachments = (workFlowId?: () => Promise<string>) => usePictures({
  service: {
    client,
    path: '/passenger-monitor/minio/upload',
    fields: workFlowId && (async () => ({ workFlowId: await workFlowId() })),
    prepare: picture => smaller(picture, 50),
    read: call => dataOf(call, { refused: failed, status: failed, broken: '网络超时，上传失败' }),
    largest: { bytes: LARGEST, text: tooLarge },
    tooLarge,
    success: '上传成功'
  },
  max: MOST_ATTACHMENTS,
  async refuse(files, kind, room) {
    if (kind === 'video') return (await Promise.all(files.map(faultOf))).find(Boolean)
    return files.length > room ? TOO_MANY : undefined
  }
})
