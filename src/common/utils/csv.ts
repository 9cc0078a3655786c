/** Spreadsheets run a text that starts like this as a formula, unless there is an apostrophe before it. */
const asText = (text: string): string => (/^[=+\-@\t\r]/.test(text) && Number.isNaN(Number(text)) ? `'${text}` : text)

const cell = (value: unknown): string => {
  const text = asText(String(value ?? ''))
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text
}

/** A CSV file. It starts with a byte order mark, so that spreadsheets read it as UTF-8. */
export const csvFile = (rows: readonly (readonly unknown[])[]): Blob =>
  new Blob(['\uFEFF', rows.map(row => `${row.map(cell).join(',')}\r\n`).join('')], { type: 'text/csv;charset=utf-8' })
