import type { InjectionKey } from 'vue'

/** Whether the content around a control is old, for controls that are rendered elsewhere on the page. */
export const oldKey: InjectionKey<() => boolean> = Symbol('old')
