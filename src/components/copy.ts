import { toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import { copyText } from '@/platform/phone'

/** Copies a text to the clipboard, and shows whether that worked. */
export async function copy(text: string, done = '复制成功'): Promise<void> {
  try {
    await copyText(text)
    toast(done)
  } catch (error) {
    log.write('clipboard', error)
    toast('复制失败')
  }
}
