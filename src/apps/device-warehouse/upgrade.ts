import { versionService, warehouseAppCode, warehouseVersion } from '@/api/settings'
import { confirm } from '@/common/utils/messages'
import { toast } from '@/platform/feedback'
import { platformName } from '@/platform/host'
import { send } from '@/platform/http'
import { log } from '@/platform/log'
import { push } from '@/platform/pages'
import { lockOrientation } from '@/platform/phone'

interface LatestVersion {
  appVersion: string
  appVersionDesc?: string
  downloadUrl: string
  /** The hash of the package, in hexadecimal. */
  sha256?: string
}

let accepted: LatestVersion | undefined
/** The new version that the user has accepted. It isn't a page parameter, because an address could then install any package. */
export const acceptedVersion = (): LatestVersion | undefined => accepted

/** Compares the parts as numbers: 1.0.10 is newer than 1.0.9. */
export function isNewer(version: string, than: string): boolean {
  const [parts, others] = [version, than].map(text => text.split('.').map(part => parseInt(part, 10) || 0)) as [number[], number[]]
  const place = Array.from({ length: Math.max(parts.length, others.length) }).findIndex((_, index) => (parts[index] ?? 0) !== (others[index] ?? 0))
  return place >= 0 && (parts[place] ?? 0) > (others[place] ?? 0)
}

/** Looks for a newer version and offers it. Shows nothing if the service doesn't answer. */
export async function upgrade(): Promise<void> {
  lockOrientation()
  const reply = await send({
    method: 'POST',
    url: `${versionService}/ruoyi/system/app_version_info/getLatestVersionByAppCode`,
    header: { 'Content-Type': 'application/json' },
    data: { appCode: warehouseAppCode, osVersion: warehouseVersion, terminalDeviceType: platformName() }
  }).catch(() => null)
  if (reply?.statusCode !== 200) return

  const { data: latest, content } = (reply.data ?? {}) as { data?: LatestVersion | null; content?: string }
  if (!latest?.appVersion) return toast(content || '已是最新版本')
  log.write(latest.appVersion, warehouseVersion)
  if (!isNewer(latest.appVersion, warehouseVersion)) return

  // The two buttons are swapped: only "取消" declines, anything else accepts the update.
  const question = latest.appVersionDesc || '有新版本，是否确定更新？'
  if (await confirm(question, { title: '更新提示', cancelText: '确定', confirmText: '取消', general: true })) return
  accepted = latest
  push('/pages/upapp/index')
}
