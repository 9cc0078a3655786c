import { host } from '@/platform/host'
import { log } from '@/platform/log'
import { download } from '@/platform/upload'

const localHosts = ['localhost', '127.0.0.1', '[::1]']

/** Without HTTPS, anybody on the network could change the package. */
function isSafeAddress(address: string): boolean {
  const { protocol, hostname } = new URL(address, window.location.href)
  return protocol === 'https:' || (protocol === 'http:' && localHosts.includes(hostname))
}

async function hasDigest(file: Blob, sha256: string): Promise<boolean> {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', await file.arrayBuffer()))
  return [...digest].map(byte => byte.toString(16).padStart(2, '0')).join('') === sha256.toLowerCase()
}

/** Downloads a package, checks it, and passes it to the phone's installer, which checks the signature. Returns the reason if it was not installed. */
export async function installPackage(address: string, sha256: string | undefined, onProgress: (percent: number) => void): Promise<string | undefined> {
  const phone = host()
  if (!phone.install) return '当前环境无法安装更新'
  try {
    if (!isSafeAddress(address)) return '安装包地址不安全，未下载'
    const fetched = await download(address, { onProgress }).catch(() => null)
    if (fetched?.statusCode !== 200) return '下载失败，请重新打开应用后再试'
    log.write('下载成功')
    // The download may have been redirected.
    if (!isSafeAddress(fetched.address)) return '安装包地址不安全，未安装'
    if (sha256 && !(await hasDigest(fetched.file, sha256))) return '安装包校验失败，未安装'
    await phone.install(fetched.file)
  } catch (error) {
    log.write('install', error)
    return '安装失败，未更新'
  }
}
