import { inject, provide, useId, type InjectionKey } from 'vue'

const key: InjectionKey<string> = Symbol('label')

/** For a form row or a card: the id that its heading takes, by which the controls inside are named. */
export function provideLabel(): string {
  const id = useId()
  provide(key, id)
  return id
}

/** For a control: the id of the heading that names it. */
export const useLabel = (): string | undefined => inject(key, undefined)
