import { host, type ScannerOptions, type ScannerSession } from './host'
import { hideLoading, showLoading, toast } from './feedback'
import { log } from './log'
import { pause, resume, topPage } from './pages'
import { withoutLeaving } from './surroundings'

/** All kinds of one-dimensional code. */
export const lineCodes = ['ean_13', 'ean_8', 'upc_a', 'upc_e', 'codabar', 'code_39', 'code_93', 'code_128', 'itf']

/** Starts reading codes with the host's reader, else with the web camera, whose picture fills `place`. */
export function openReader(place: HTMLElement, options: ScannerOptions): ScannerSession {
  const session = host().openScanner?.(options)
  if (session) return session
  let isOpen = true
  const camera = import('./camera').then(({ openCamera }) => openCamera(place, options))
  // By the time it fails, the user may have gone on, and another reader may be open.
  camera.catch(error => isOpen && options.onError?.(error))
  const tell = (action: (session: ScannerSession) => void) => void camera.then(action, () => {})
  return {
    pause: () => tell(session => session.pause()),
    resume: () => tell(session => session.resume()),
    torch: on => tell(session => session.torch(on)),
    close() {
      isOpen = false
      tell(session => session.close())
    }
  }
}

export interface ScanOptions {
  /** Kinds of code looked for, by their names in the barcode detection standard; all when absent. */
  formats?: string[]
  /** The user may read a picture instead. */
  album?: boolean
}

/** The user closed the scanner. */
export class ScanCancelled extends Error {
  constructor() {
    super('scanCode:fail cancel')
  }
}

/** Nobody waits longer for the camera page, while its busy sign takes all taps; a browser would for minutes. */
const PATIENCE = 15_000
const fetchPage = () => new Promise<typeof import('./shell/scanPage')>((resolve, reject) => {
  setTimeout(reject, PATIENCE, new Error('timeout'))
  import('./shell/scanPage').then(resolve, reject)
})

let scanning = false

/**
 * Reads one code on a camera page of its own and gives its text. Rejects with `ScanCancelled` when the user
 * closes that page, or with the camera's error when there was no picture to read from.
 */
export async function scanCode(options: ScanOptions = {}): Promise<string> {
  // A second tap, while the first still fetches the camera page.
  if (scanning) throw new ScanCancelled()
  scanning = true
  const asking = topPage.value
  try {
    showLoading()
    const { openScanPage } = await fetchPage().catch(error => {
      log.error('scanner code', error)
      toast('扫码页面加载失败，请检查网络')
      throw new Error('scanCode:fail page')
    }).finally(hideLoading)
    // Who has left meanwhile wants no camera.
    if (topPage.value !== asking) throw new ScanCancelled()
    // The phone's own comings and goings say nothing about the page while the camera covers it.
    return await withoutLeaving(async () => {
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
