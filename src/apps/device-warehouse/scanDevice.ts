import { toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import { scanCode } from '@/platform/scan'
import { strUrl } from './strUrl'

/** Scans the code of a device. If that fails, shows the reason and returns undefined. */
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
