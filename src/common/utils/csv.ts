/** A spreadsheet would run a text that begins so as a formula; an apostrophe in front keeps it a text. */
const asText = (text: string): string => (/^[=+\-@\t\r]/.test(text) && Number.isNaN(Number(text)) ? `'${text}` : text)

const cell = (value: unknown): string => {
  const text = asText(String(value ?? ''))
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text
}

/** A table as a CSV file, with the mark at its start by which spreadsheets tell that its texts are UTF-8. */
export const csvFile = (rows: readonly (readonly unknown[])[]): Blob =>
  new Blob(['\uFEFF', rows.map(row => `${row.map(cell).join(',')}\r\n`).join('')], { type: 'text/csv;charset=utf-8' })
