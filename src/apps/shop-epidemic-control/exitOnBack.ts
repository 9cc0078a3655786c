import { onBack } from '@/platform/page'
import { exit } from '@/platform/pages'
import { $storage } from './app'

/** Going back closes the mini-app and deletes the scanned code, so that the next scan starts from scratch. */
export function useExitOnBack(): void {
  onBack(async () => {
    const qrCode = $storage.getStorageDataSync('qrCode')
    $storage.removeStorageDataSync('qrCode')
    // If the mini-app can't be closed, the user still needs the code.
    if (!await exit()) $storage.setStorageDataSync('qrCode', qrCode)
    return false
  })
}
