import type { Branch, Person } from '../../organisation'

/** Converts an entry of a people list to the `Person` that forms store. */
export const personOf = ({ id, label, contractInfoResultVO }: Branch): Person =>
  ({ id, name: label, ...(contractInfoResultVO && { contractInfoResultVO }) })

/** Removes branches without people. */
export const withPeople = (branches: readonly Branch[] | null | undefined): Branch[] =>
  (branches ?? []).filter(({ children }) => children?.length)
