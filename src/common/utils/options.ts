/** A choice in a picker or a list. */
export interface Option<Value> {
  label: string
  value: Value
}

/** Options whose labels are their values. */
export const optionsOf = <Value extends string | number>(values: readonly Value[]): Option<Value>[] =>
  values.map(value => ({ label: String(value), value }))
