import { h, type Component } from 'vue'

type Load = () => Promise<{ default: Component }>

/** For a page table: one screen behind several pages, each with settings of its own, which it takes as its props. */
export const screenWith = (settings: object, load: Load): Load => async () => {
  const { default: Screen } = await load()
  return { default: () => h(Screen, settings) }
}
