/** Services send the same code as a number or as text. A missing value equals no code. */
export const sameCode = (value: unknown, code: number | string): boolean => value !== null && value !== undefined && String(value) === String(code)
