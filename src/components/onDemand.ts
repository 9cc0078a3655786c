import { defineComponent, h, shallowRef, watch, type Component } from 'vue'
import { timedToast } from '@/common/utils/messages'
import { log } from '@/platform/log'
import PopupLoading from './PopupLoading.vue'

/**
 * Creates a popup whose code is loaded when it first opens. Meanwhile a loading overlay is shown, which a tap or the back key
 * cancels. If the code can't be loaded, the popup closes. Once loaded, the popup stays mounted until its page closes.
 */
export const onDemand = <Popup extends Component>(load: () => Promise<{ default: Popup }>): Popup => {
  const loaded = shallowRef<Popup>()
  const fetchCode = async (close: () => void) => {
    try {
      loaded.value = (await load()).default
    } catch (error) {
      log.error('popup code', error)
      timedToast('加载失败，请检查网络')
      close()
    }
  }
  return defineComponent({
    inheritAttrs: false,
    props: { open: Boolean },
    emits: ['update:open'],
    setup(props, { attrs, slots, emit }) {
      const update = (open: boolean) => emit('update:open', open)
      watch(() => props.open, open => void (open && !loaded.value && fetchCode(() => update(false))), { immediate: true })
      return () => loaded.value
        ? h(loaded.value, { ...attrs, open: props.open, 'onUpdate:open': update }, slots)
        : props.open && h(PopupLoading, { onGiveUp: () => update(false) })
    }
  }) as unknown as Popup
}
