import { computed, reactive } from 'vue'
import { dialog, toast } from '@/platform/feedback'
import { openFile, saveFile } from '@/platform/files'
import { log } from '@/platform/log'
import { download } from '@/platform/upload'

/** The last part of an address, as people read it. */
function nameIn(address: string): string {
  const name = address.split(/[?#]/)[0]!.split('/').pop() || '文件'
  try {
    return decodeURIComponent(name)
  } catch {
    return name
  }
}

/**
 * Fetches documents and offers to open them. `percent` tells how much has come, for a `Downloading` on the page;
 * only an accepted answer is a file.
 */
export function useDownloads() {
  /** By address. */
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
      // Nothing would be fetched from an empty one but the mini-app's own page.
      if (!address) return toast('暂无可下载的文件')
      // A second tap, before anything of the first could be seen.
      if (running.has(address)) return
      const file = await fetchFile(address)
      if (!file) return toast('文件下载失败，请稍后重试')
      try {
        const path = await saveFile(name ?? nameIn(address), file)
        const answer = await dialog({ title: '提示', content: `文件已保存：${path}`, cancelText: '我知道了', confirmText: '打开文件' })
        if (answer === 'confirm') await openFile(path, address)
      } catch (error) {
        log.write('document', error)
        toast('手机无法保存或打开此文件')
      }
    }
  }
}
