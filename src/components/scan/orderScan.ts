import { ref } from 'vue'
import { tellFailure } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { scannedText } from '@/common/utils/scm'
import { usePage } from '@/platform/page'

/** Scans the code of an order, and opens the order if the service finds it. A new scan replaces a running look-up. */
export function useOrderScan(find: (orderId: string) => Promise<unknown>, path: string) {
  const page = usePage()
  const looking = ref(false)
  const search = latestOnly(find)
  async function scan(): Promise<void> {
    search.drop()
    looking.value = false
    const orderId = await scannedText()
    if (orderId === undefined) return
    looking.value = true
    try {
      if (await search.run(orderId) === superseded) return
      looking.value = false
      page.push(path, { orderId })
    } catch (error) {
      looking.value = false
      tellFailure(error)
    }
  }
  return { looking, scan }
}
