import { inject, provide, useId, type InjectionKey } from 'vue'

const key: InjectionKey<string> = Symbol('label')

/**
 * For a form row or a card: returns the id for its heading, which names the controls inside. Its error text needs the same id
 * with "-wrong", and then becomes part of the name.
 */
export function provideLabel(): string {
  const id = useId()
  provide(key, namedBy(id))
  return id
}

/** Always includes the id of the error text: adding it later would re-render a text field while the user types, which can lose a character. */
export const namedBy = (id: string): string => `${id} ${id}-wrong`

const recordKey: InjectionKey<string> = Symbol('record')

/** For a record in a list: returns the id for its title. A further text that identifies the record needs the same id with "-more". */
export function provideRecord(): string {
  const id = useId()
  provide(recordKey, `${id} ${id}-more`)
  return id
}
/** For a button: returns the ids of the texts that identify the record around it. */
export const useRecord = (): string | undefined => inject(recordKey, undefined)

/** For a control: returns the ids of the texts that name it. */
export const useLabel = (): string | undefined => inject(key, undefined)
