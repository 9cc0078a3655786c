/** Services may return an empty value as null, a text without the spaces around it, and 12.5 as "12.50". */
const plain = (value: unknown): string => String(value ?? '').trim().replace(/^(-?\d+(?:\.\d*[1-9])?)\.?0*$/, '$1')

/** Whether a stored record has all that was sent. */
export const hasAll = (stored: object, sent: object): boolean =>
  Object.entries(sent).every(([field, value]) => plain(value) === plain(stored[field as keyof object]))

/**
 * Whether a list has the record that was sent. Ignores fields that either of them leaves empty: lists return only a part of
 * each record, and services fill in defaults. At least one field has to be known.
 */
export const isListed = (rows: readonly object[] | null | undefined, sent: object): boolean =>
  (rows ?? []).some(row => {
    const known = Object.fromEntries(Object.entries(sent).filter(([field, value]) => plain(value) && plain(row[field as keyof object])))
    return Object.keys(known).length > 0 && hasAll(row, known)
  })
