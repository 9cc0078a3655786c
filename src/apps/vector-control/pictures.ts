/*
 * Configures the shared picture composable for reports, with this app's client and its limits on
 * number and size.
 */
import { usePictures } from '@/composables/usePictures'
import { LARGEST, MOST_ATTACHMENTS, TOO_MANY } from '@/families/supervision/attachments'
import { client } from './app'

/** The pictures of a report, sent without reducing them. */
export const useReportPictures = () => usePictures({
  service: { client, path: '/vectorPrevent/minio/upload', prepare: async picture => picture, success: '上传成功' },
  max: MOST_ATTACHMENTS,
  // The number is checked before the sizes. A file of exactly `LARGEST` bytes is already refused.
  refuse(files, _, room) {
    if (files.length > room) return TOO_MANY
    return files.some(({ size }) => size >= LARGEST) ? '图片大小不能超过15M' : undefined
  }
})
