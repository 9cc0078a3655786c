const first = '#dd9696'

/** The colours of the seat classes in templates. Unknown classes have none. */
export const classColors: Partial<Record<string, string>> = { 商务座: first, 特等座: first, 观光座: first, 一等座: '#f5e5c1', 二等座: '#55bad8' }

/** In a coach, sightseeing seats and unknown ones look like second class. */
export const seatColor = (seatType: string): string => (seatType !== '观光座' && classColors[seatType]) || classColors.二等座!
