import { confirm } from '@/common/utils/messages'
import { toast } from '@/platform/feedback'
import { saveFile } from '@/platform/files'
import { log } from '@/platform/log'
import { download } from '@/platform/upload'

/** Saves a picture or video to the phone's album, if the user confirms it. */
export async function saveToAlbum(address: string): Promise<void> {
  if (await confirm('保存到手机相册？', { confirmText: '保存图像' })) toast(await downloadToAlbum(address))
}

async function downloadToAlbum(address: string): Promise<string> {
  const answer = await download(address).catch(error => log.write('download', error))
  if (answer?.statusCode !== 200) return '下载失败'
  const { file } = answer
  // Prefer the file extension of the address: a type such as "video/quicktime" doesn't always contain the right one.
  const ending = /\.\w+$/.exec(address)?.[0] ?? `.${file.type.split(/[/+]/)[1] ?? 'jpg'}`
  try {
    await saveFile(Date.now() + ending, file)
    return '保存成功'
  } catch (error) {
    log.write('album', error)
    return '保存失败'
  }
}
