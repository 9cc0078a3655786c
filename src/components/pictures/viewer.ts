import { computed, ref, watch, type Ref } from 'vue'
import { usePage, usePopup } from '@/platform/page'

/** The pictures or videos of a viewer. */
export interface Viewed {
  addresses: readonly string[]
  /** The index of the first one to show. */
  start: number
  /** Allows saving to the phone, with a button or a long press. */
  savable?: boolean
}

/** What both viewers share: they open above the page, start with the tapped picture, and close with the back key. */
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
    /** The address of the visible one, if it can be saved. */
    savableAddress: computed(() => (props.savable ? props.addresses[at.value] : undefined))
  }
}
