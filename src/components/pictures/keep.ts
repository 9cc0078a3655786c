import { dialog, toast } from '@/platform/feedback'
import { saveFile } from '@/platform/files'
import { log } from '@/platform/log'
import { download } from '@/platform/upload'

/** Asks, and then keeps a picture or a video in the phone's album. */
export async function keep(address: string): Promise<void> {
  if ((await dialog({ content: '保存到手机相册？', confirmText: '保存图像' })) === 'confirm') toast(await kept(address))
}

async function kept(address: string): Promise<string> {
  const answer = await download(address).catch(error => log.write('download', error))
  if (answer?.statusCode !== 200) return '下载失败'
  const { file } = answer
  // Its type, such as "video/quicktime", is not always the ending by which an album knows a film.
  const ending = /\.\w+$/.exec(address)?.[0] ?? `.${file.type.split(/[/+]/)[1] ?? 'jpg'}`
  try {
    await saveFile(Date.now() + ending, file)
    return '保存成功'
  } catch (error) {
    log.write('album', error)
    return '保存失败'
  }
}
