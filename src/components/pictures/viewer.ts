import { computed, ref, watch, type Ref } from 'vue'
import { usePage, usePopup } from '@/platform/page'

/** What is looked at large, to swipe through. */
export interface Viewed {
  addresses: readonly string[]
  /** The place of the one that was tapped. */
  start: number
  /** A button and a long press keep one on the phone. */
  savable?: boolean
}

/** Opens above the page, and starts each time with the one that was tapped. */
export function useViewer(open: Ref<boolean>, props: Viewed) {
  const { layer } = usePage()
  const close = () => void (open.value = false)
  usePopup(open, close)
  const at = ref(props.start)
  watch(open, () => (at.value = props.start))
  return {
    layer,
    close,
    at,
    /** Of the one in sight, where it may be kept. */
    kept: computed(() => (props.savable ? props.addresses[at.value] : undefined))
  }
}
