import { dataOf, replyReader, GONE } from '@/api/reply'
import { notice, UserError } from '@/common/utils/messages'
import { withLoading } from '@/common/utils/withLoading'
import { usePictures, type PictureService } from '@/composables/usePictures'
import { toast } from '@/platform/feedback'
import { $http, client } from './app'
import { pictureUpload } from './endpoints'

const failed = '上传失败，请稍后重试'
const uploaded = replyReader(({ success, returnCode }) => success === true && String(returnCode) === '200')

const service: PictureService = {
  client,
  path: pictureUpload,
  timeout: 10_000,
  largest: { bytes: 5 * 1024 * 1024, text: '图片大小不能超过5M' },
  async read(call) {
    const { extranetUrl: url } = (await uploaded.dataOf(call, { refused: failed, status: failed, broken: failed }) ?? {}) as { extranetUrl?: string }
    if (!url) throw new UserError(failed)
    return { url }
  },
  remove: ({ url: fileUrl }) => withLoading('删除中', () => dataOf($http.removeImg({ fileUrl }), { broken: '删除失败，请稍后重试', done: GONE }))
}

/**
 * The picture of a form. `kind` is the kind of record, such as "店铺". Uploads and deletions take effect immediately, but an
 * existing record refers to the old picture until it is saved, so a message reminds the user to save.
 */
export const usePicture = (kind: string, isStored: boolean) => usePictures({
  service,
  max: 1,
  onStored: () => (isStored ? void notice(`上传成功，点击保存按钮更新${kind}信息`) : toast('上传成功', { duration: 800 })),
  onRemoved({ stored }) {
    if (stored && isStored) void notice(`${kind}图片删除成功,点击保存按钮更新${kind}信息`)
    else toast(stored ? '删除成功' : '移除成功', { duration: 800 })
  },
  tell: notice
})
