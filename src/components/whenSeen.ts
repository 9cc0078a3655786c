/*
 * Renders an empty block until an observer reports it near the view, then fetches the code and
 * renders the real component in its place. `part` and `failed` decide what is rendered, and a
 * retry runs the same fetch again.
 */
import { defineComponent, h, onBeforeUnmount, onMounted, ref, shallowRef, type Component } from 'vue'
import { log } from '@/platform/log'
import LoadStatus from './LoadStatus.vue'

/** Creates a component whose code is loaded when it is scrolled into view. `room` is the space to keep free until then, in pixels. */
export const whenSeen = <Part extends Component>(room: number, load: () => Promise<{ default: Part }>): Part =>
  defineComponent({
    inheritAttrs: false,
    setup(_, { attrs, slots }) {
      // Shallow, because a deep ref would make the component definition itself reactive, which Vue
      // warns about.
      const part = shallowRef<Part>()
      const failed = ref(false)
      const place = ref<HTMLElement>()

      async function fetchCode() {
        failed.value = false
        try {
          part.value = (await load()).default
        } catch (error) {
          log.error('part code', error)
          failed.value = true
        }
      }
      const observer = new IntersectionObserver(seen => {
        if (!seen.some(({ isIntersecting }) => isIntersecting)) return
        // One sighting is enough: a retry calls `fetchCode` directly.
        observer.disconnect()
        void fetchCode()
      }, { rootMargin: '100px' })
      onMounted(() => place.value && observer.observe(place.value))
      onBeforeUnmount(() => observer.disconnect())

      return () => part.value
        ? h(part.value, attrs, slots)
        : h('div', { ref: place, style: { minHeight: `${room}px` } }, failed.value ? h(LoadStatus, { state: 'failed', onRetry: fetchCode }) : undefined)
    }
  }) as unknown as Part
