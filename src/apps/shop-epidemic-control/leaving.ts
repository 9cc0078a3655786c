import { onBack } from '@/platform/page'
import { exit } from '@/platform/pages'
import { $storage } from './app'

/** From the screens that the scanned code leads to there is no way back but out: the next scan starts anew. */
export function useWayOut(): void {
  onBack(async () => {
    const qrCode = $storage.getStorageDataSync('qrCode')
    $storage.removeStorageDataSync('qrCode')
    // Whoever can't leave goes on with it.
    if (!await exit()) $storage.setStorageDataSync('qrCode', qrCode)
    return false
  })
}
