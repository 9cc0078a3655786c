/** A number as people read it out: three digits, four, and the rest. */
export const phoneText = (phone?: string | null): string | undefined => (phone ? [phone.slice(0, 3), phone.slice(3, 7), phone.slice(7)].join(' ') : undefined)
