import { onBeforeUnmount, ref, type Ref } from 'vue'

/** Whether a media query matches, as a ref. */
export function useMedia(query: string): Ref<boolean> {
  const media = window.matchMedia(query)
  const holds = ref(media.matches)
  const follow = () => void (holds.value = media.matches)
  media.addEventListener('change', follow)
  onBeforeUnmount(() => media.removeEventListener('change', follow))
  return holds
}
