/** A label with its value. */
export type Fact = readonly [label: string, value: string | number | null | undefined]

/** A value as it stands there, or what stands for a missing one. */
export const shown = (value: Fact[1], missing = '--'): string | number => (value === undefined || value === null || value === '' ? missing : value)
