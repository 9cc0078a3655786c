import type { Branch, Person } from '../../organisation'

/** A listed person as forms keep the choice. */
export const personOf = ({ id, label, contractInfoResultVO }: Branch): Person =>
  ({ id, name: label, ...(contractInfoResultVO && { contractInfoResultVO }) })

/** Those who have people below them. */
export const peopled = (branches: readonly Branch[] | null | undefined): Branch[] =>
  (branches ?? []).filter(({ children }) => children?.length)
