/** Formats a phone number in groups of three digits, four digits, and the rest. */
export function phoneText(phone: string | number | null | undefined): string | undefined {
  const digits = String(phone ?? '')
  return digits ? [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7)].join(' ') : undefined
}
