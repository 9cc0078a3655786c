/** A label with its value. `missing` replaces a missing value, if not with the usual text. */
export type Fact = readonly [label: string, value: string | number | null | undefined, missing?: string]

/** Returns a value, or the replacement for a missing one. */
export const shown = (value: Fact[1], missing = '--'): string | number => (value === undefined || value === null || value === '' ? missing : value)

/** Returns a value with its unit, such as "12.50元", or "--" if it is missing. */
export const withUnit = (value: Fact[1], unit: string): string => (shown(value) === value ? `${value}${unit}` : '--')
