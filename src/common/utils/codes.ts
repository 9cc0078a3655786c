/** Services give the same code as a number or as text. A missing one equals none. */
export const sameCode = (value: unknown, code: number | string): boolean => value !== null && value !== undefined && String(value) === String(code)
