import { log } from '@/platform/log'
import { barcodeFormats, scanCode } from '@/platform/scan'

const kinds = {
  barCode: barcodeFormats,
  qrCode: ['qr_code'],
  datamatrix: ['data_matrix'],
  pdf417: ['pdf417']
}

export interface ScmOptions {
  /** The user can't pick a picture from the album. `hideAlbum` does the same. */
  onlyFromCamera?: boolean
  hideAlbum?: boolean
  scanType?: (keyof typeof kinds)[]
}

const defaults: Required<ScmOptions> = { onlyFromCamera: false, hideAlbum: false, scanType: ['barCode', 'qrCode', 'datamatrix', 'pdf417'] }

export const scm = {
  /** Reads one code and returns its text as `result`. Rejects with an error that has a message, also if the user closes the scanner. */
  async scan(options: ScmOptions = {}): Promise<{ result: string }> {
    const chosen = { ...defaults, ...options }
    log.write('当前扫码配置为：', chosen)
    try {
      const result = await scanCode({
        formats: chosen.scanType.flatMap(kind => kinds[kind]),
        album: !chosen.onlyFromCamera && !chosen.hideAlbum
      })
      log.write('当前扫码解析结果为：', { result })
      return { result }
    } catch (error) {
      throw error instanceof Error && error.message ? error : new Error(messageOf(error) || '扫码出错， 请稍后再试')
    }
  }
}

/** Reads one code and returns its text, or undefined if the scanner was closed or failed. */
export const scannedText = (options?: ScmOptions): Promise<string | undefined> =>
  scm.scan(options).then(({ result }) => result, error => void log.write('scan', error))

/** The host may reject with a text or with a record that contains one. */
function messageOf(failure: unknown): string {
  if (typeof failure !== 'object' || failure === null) return String(failure ?? '')
  const { errMsg, message } = failure as { errMsg?: string; message?: string }
  return errMsg || message || JSON.stringify(failure)
}
