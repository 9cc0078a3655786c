import { ref, shallowRef } from 'vue'
import { getLocation } from '@/common/utils/getLocation'

/** The address of the phone's position. It is looked up in the background. */
export function useAddress() {
  const address = ref('')
  const locating = shallowRef<Promise<void>>()

  async function findAddress() {
    address.value = await getLocation().catch(() => '') || '定位失败'
    locating.value = undefined
  }
  const locate = () => void (locating.value ??= findAddress())
  locate()

  return { address, locating, locate }
}
