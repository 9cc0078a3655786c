import { ref } from 'vue'
import { tellFailure } from '@/api/failure'
import { scannedText } from '@/common/utils/scm'
import { usePage } from '@/platform/page'

/** Scans the code of an order, and opens the order if the service finds it. */
export function useOrderScan(find: (orderId: string) => Promise<unknown>, path: string) {
  const page = usePage()
  const looking = ref(false)
  async function scan(): Promise<void> {
    const orderId = await scannedText()
    if (orderId === undefined) return
    looking.value = true
    try {
      await find(orderId)
      page.push(path, { orderId })
    } catch (error) {
      tellFailure(error)
    } finally {
      looking.value = false
    }
  }
  return { looking, scan }
}
