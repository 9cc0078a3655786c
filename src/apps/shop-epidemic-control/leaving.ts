import { onBack } from '@/platform/page'
import { exit } from '@/platform/pages'
import { $storage } from './app'

/** From the screens that the scanned code leads to there is no way back but out: the next scan starts anew. */
export function useWayOut(): void {
  onBack(async () => {
    $storage.removeStorageDataSync('qrCode')
    await exit()
    return false
  })
}
