import { createApp } from 'vue'
import ScanPage from './ScanPage.vue'
import { ScanCancelled, type ScanOptions } from '../scan'

/** Opens the camera page above the mini-app. It closes when it has read a code or is cancelled. */
export function openScanPage(options: ScanOptions): { code: Promise<string>; cancel: () => void } {
  let settle!: { read: (text: string) => void; back: (error?: unknown) => void }
  const code = new Promise<string>((resolve, reject) => {
    settle = { read: resolve, back: error => reject(error ?? new ScanCancelled()) }
  })
  const place = document.body.appendChild(document.createElement('div'))
  const page = createApp(ScanPage, { ...options, onRead: settle.read, onBack: settle.back })
  page.mount(place)
  const close = () => {
    page.unmount()
    place.remove()
  }
  return { code: code.finally(close), cancel: () => settle.back() }
}
