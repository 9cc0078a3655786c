import { scannedText } from '@/common/utils/scm'

/** The crews' codes, and those on board, are read from the camera alone. */
export const scanned = () => scannedText({ onlyFromCamera: true, scanType: ['qrCode'] })
