import { scannedText } from '@/common/utils/scm'

/** Scans a crew member's code or one on the train, only with the camera. */
export const scanCode = () => scannedText({ onlyFromCamera: true, scanType: ['qrCode'] })
