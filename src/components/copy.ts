import { toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import { copyText } from '@/platform/phone'

/** Puts a text on the clipboard and says so. */
export async function copy(text: string, done = '复制成功'): Promise<void> {
  try {
    await copyText(text)
    toast(done)
  } catch (error) {
    log.write('clipboard', error)
    toast('复制失败')
  }
}
