/** The records by their days; of several for one day the first counts. */
export function byDay<Day>(records: readonly Day[], momentOf: (record: Day) => string): Record<string, Day> {
  const days: Record<string, Day> = {}
  for (const record of records) days[momentOf(record).split(' ')[0]!] ??= record
  return days
}
