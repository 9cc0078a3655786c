import { inject, provide, useId, type InjectionKey } from 'vue'

const key: InjectionKey<string> = Symbol('label')

/**
 * For a form row or a card: the id that its heading takes, by which the controls inside are named. What is wrong with it
 * takes the same with "-wrong", and is then part of the name.
 */
export function provideLabel(): string {
  const id = useId()
  provide(key, namedBy(id))
  return id
}

/** Both ids from the start, though the second is seldom there: a text field that is drawn anew while it is typed into loses a letter. */
export const namedBy = (id: string): string => `${id} ${id}-wrong`

const recordKey: InjectionKey<string> = Symbol('record')

/** For one record of a list: the id that its title takes. What tells it apart where the title does not takes the same with "-more". */
export function provideRecord(): string {
  const id = useId()
  provide(recordKey, `${id} ${id}-more`)
  return id
}
/** For a button: the ids of the texts that tell to which record of a list it belongs. */
export const useRecord = (): string | undefined => inject(recordKey, undefined)

/** For a control: the ids of the texts that name it. */
export const useLabel = (): string | undefined => inject(key, undefined)
