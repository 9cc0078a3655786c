import { ref, shallowRef } from 'vue'
import { getLocation } from '@/common/utils/getLocation'

/** The address at which the phone stands. The user goes on with the form while it is looked up. */
export function useAddress() {
  const address = ref('')
  const looking = shallowRef<Promise<void>>()

  async function look() {
    address.value = await getLocation().catch(() => '') || '定位失败'
    looking.value = undefined
  }
  const lookUp = () => void (looking.value ??= look())
  lookUp()

  return { address, looking, lookUp }
}
