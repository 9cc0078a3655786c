/** Returns the records by day. If a day has several, the first counts; records without a day are left out. */
export function byDay<Day>(records: readonly Day[], momentOf: (record: Day) => string | null | undefined): Record<string, Day> {
  const days: Record<string, Day> = {}
  for (const record of records) {
    const day = momentOf(record)?.split(' ')[0]
    if (day) days[day] ??= record
  }
  return days
}
