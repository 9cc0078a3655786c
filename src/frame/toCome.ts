import { defineComponent, h } from 'vue'

/** Stands in a page table in place of a page that is still to be written. */
export const toCome = async () => ({ default: defineComponent(() => () => h('p', { class: 'page__wait' }, '此功能尚未开放')) })
