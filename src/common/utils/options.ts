/** One of the things that there are to choose from. */
export interface Option<Value> {
  label: string
  value: Value
}

/** Options that read as what they stand for. */
export const optionsOf = <Value extends string | number>(values: readonly Value[]): Option<Value>[] =>
  values.map(value => ({ label: String(value), value }))
