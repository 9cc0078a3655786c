/** The records by their days; of several for one day the first counts, and one without a day stands nowhere. */
export function byDay<Day>(records: readonly Day[], momentOf: (record: Day) => string | null | undefined): Record<string, Day> {
  const days: Record<string, Day> = {}
  for (const record of records) {
    const day = momentOf(record)?.split(' ')[0]
    if (day) days[day] ??= record
  }
  return days
}
