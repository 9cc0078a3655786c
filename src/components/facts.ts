/** A label with its value, and what stands for it while it is missing, where that is not the same for all. */
export type Fact = readonly [label: string, value: string | number | null | undefined, missing?: string]

/** A value as it stands there, or what stands for a missing one. */
export const shown = (value: Fact[1], missing = '--'): string | number => (value === undefined || value === null || value === '' ? missing : value)

/** The same with its unit, such as "12.50元"; nothing stands behind what is missing. */
export const withUnit = (value: Fact[1], unit: string): string => (shown(value) === value ? `${value}${unit}` : '--')
