import { scm } from '@/common/utils/scm'
import { log } from '@/platform/log'

/** The text of a QR code before the camera; nothing when the user has closed the scanner. */
export const scanned = (): Promise<string | void> =>
  scm.scan({ onlyFromCamera: true, scanType: ['qrCode'] }).then(({ result }) => result, error => log.write('scan', error))
