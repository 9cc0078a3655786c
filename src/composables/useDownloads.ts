import { computed, reactive } from 'vue'
import { confirm } from '@/common/utils/messages'
import { toast } from '@/platform/feedback'
import { openFile, saveFile } from '@/platform/files'
import { log } from '@/platform/log'
import { download } from '@/platform/upload'

/** Returns the file name in an address, decoded. */
function nameIn(address: string): string {
  const name = address.split(/[?#]/)[0]!.split('/').pop() || '文件'
  try {
    return decodeURIComponent(name)
  } catch {
    return name
  }
}

/** Downloads documents and offers to open them. Show the progress, `percent`, with `Downloading` on the page. */
export function useDownloads() {
  /** The progress of each download in percent, by address. */
  const running = reactive(new Map<string, number>())

  async function fetchFile(address: string): Promise<Blob | undefined> {
    running.set(address, 0)
    try {
      const { statusCode, file } = await download(address, { onProgress: percent => running.set(address, percent) })
      if (statusCode === 200) return file
      log.write('download', statusCode)
    } catch (error) {
      log.write('download', error)
    } finally {
      running.delete(address)
    }
  }

  return {
    percent: computed(() => {
      const parts = [...running.values()]
      return Math.floor(parts.reduce((sum, percent) => sum + percent, 0) / (parts.length || 1))
    }),
    async fetchAndOpen(address: string | null | undefined, name?: string): Promise<void> {
      // An empty address would load the mini-app's own page.
      if (!address) return toast('暂无可下载的文件')
      // A second tap, before the progress of the first was visible.
      if (running.has(address)) return
      const file = await fetchFile(address)
      if (!file) return toast('文件下载失败，请稍后重试')
      try {
        const path = await saveFile(name ?? nameIn(address), file)
        if (await confirm(`文件已保存：${path}`, { title: '提示', cancelText: '我知道了', confirmText: '打开文件' })) await openFile(path, address)
      } catch (error) {
        log.write('document', error)
        toast('手机无法保存或打开此文件')
      }
    }
  }
}
