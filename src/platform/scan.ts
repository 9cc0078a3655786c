import { host, type ScannerOptions, type ScannerSession } from './host'
import { hideLoading, showLoading, toast } from './feedback'
import { log } from './log'
import { pause, resume, topPage } from './pages'
import { whileCovered } from './phoneEvents'

/** All formats of one-dimensional codes. */
export const barcodeFormats = ['ean_13', 'ean_8', 'upc_a', 'upc_e', 'codabar', 'code_39', 'code_93', 'code_128', 'itf']

/** Starts the host's scanner, or else the web camera, whose picture fills `place`. */
export function openReader(place: HTMLElement, options: ScannerOptions): ScannerSession {
  const session = host().openScanner?.(options)
  if (session) return session
  let isOpen = true
  const camera = import('./camera').then(({ openCamera }) => openCamera(place, options))
  // Ignore errors after closing: another scanner may be open by then.
  camera.catch(error => isOpen && options.onError?.(error))
  const whenOpen = (action: (session: ScannerSession) => void) => void camera.then(action, () => {})
  return {
    pause: () => whenOpen(session => session.pause()),
    resume: () => whenOpen(session => session.resume()),
    torch: on => whenOpen(session => session.torch(on)),
    close() {
      isOpen = false
      whenOpen(session => session.close())
    }
  }
}

export interface ScanOptions {
  /** Code formats to look for, named as in the browser's barcode detection API. Default: all. */
  formats?: string[]
  /** Also lets the user pick a picture that contains the code. */
  album?: boolean
}

/** The scan ended without a code: the user closed the scanner, or left the page before it opened. */
export class ScanCancelled extends Error {
  constructor() {
    super('scanCode:fail cancel')
  }
}

/** The loading indicator blocks the screen until the camera page has loaded. Browsers would try for minutes. */
const TIMEOUT = 15_000
const loadScanPage = () => new Promise<typeof import('./shell/scanPage')>((resolve, reject) => {
  setTimeout(reject, TIMEOUT, new Error('timeout'))
  import('./shell/scanPage').then(resolve, reject)
})

let scanning = false

/**
 * Opens a camera page, reads one code and returns its text. Rejects with `ScanCancelled` if the user closes the camera
 * page, or with the camera's error if there was no picture.
 */
export async function scanCode(options: ScanOptions = {}): Promise<string> {
  // Ignore a second tap while the camera page is loading.
  if (scanning) throw new ScanCancelled()
  scanning = true
  const asking = topPage.value
  try {
    showLoading()
    const { openScanPage } = await loadScanPage().catch(error => {
      log.error('scanner code', error)
      toast('扫码页面加载失败，请检查网络')
      throw new Error('scanCode:fail page')
    }).finally(hideLoading)
    // The user has left the page in the meantime.
    if (topPage.value !== asking) throw new ScanCancelled()
    // The page stays hidden while the camera covers it, even if the mini-app goes to the background and returns.
    return await whileCovered(async () => {
      const { code, cancel } = openScanPage(options)
      const popups = topPage.value?.popups
      popups?.add(cancel)
      pause()
      try {
        return await code
      } finally {
        popups?.delete(cancel)
        resume()
      }
    })
  } finally {
    scanning = false
  }
}
