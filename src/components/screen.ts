import { h, type Component } from 'vue'

type Load = () => Promise<{ default: Component }>

/** For the page table: uses one screen for several pages, with different `settings` as its props. */
export const screenWith = (settings: object, load: Load): Load => async () => {
  const { default: Screen } = await load()
  return { default: () => h(Screen, settings) }
}
