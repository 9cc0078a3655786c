import { toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import { scanCode } from '@/platform/scan'
import { strUrl } from './strUrl'

/** The code of the device that is held before the camera. Without one the user reads why, and the caller gets nothing. */
export async function scanDevice(foreign = '扫码失败'): Promise<string | undefined> {
  try {
    const code = strUrl(await scanCode())
    if (code) return code
    toast(foreign)
  } catch (error) {
    log.write('scan', error)
    toast('扫码失败')
  }
}
