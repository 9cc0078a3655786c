import type { Line, StockDocument, Submission } from './documents'

/** Rules for scanning serial numbers into the lines of a document. */

/** The field that identifies a line: `id` in purchases, otherwise `materialNumber`. */
export type LineKey = 'id' | 'materialNumber'

export const codesOf = ({ lotnumbers }: Line): string[] => lotnumbers ?? []
const quantityOf = ({ qty }: Line): number => Number(qty ?? 0)

/** Headsets also have shorter barcodes, which are not serial numbers. */
export const isSerialNumber = (text: string): boolean => /^[A-Za-z0-9]{14,}$/.test(text)

/** Merges rows of single headsets into one line for each model. */
export function byMaterial(rows: readonly Line[]): Line[] {
  const models = new Map<string | undefined, Line[]>()
  for (const row of rows) models.set(row.materialNumber, [...models.get(row.materialNumber) ?? [], row])
  return [...models.values()].map(model => ({
    ...model[0],
    lotnumber: undefined,
    lotnumbers: model.flatMap(({ lotnumber }) => lotnumber ?? []),
    qty: model.length
  }))
}

/** Prepares a line of a return: keeps the serial numbers that went out, to compare the returned ones with them. */
export const asReturn = (line: Line): Line => ({ ...line, originalLotnumbers: codesOf(line), auditQty: 0, lotnumbers: undefined })

/** How many of the codes went out with the line. */
export const countReturned = (codes: readonly string[], { originalLotnumbers = [] }: Line): number =>
  new Set(codes.filter(code => originalLotnumbers.includes(code))).size

/** Whether no more headsets can be scanned into the line. A line without codes accepts one whatever its quantity. */
export const isFull = (line: Line, codes: readonly string[], key: LineKey): boolean =>
  !line[key] || (codes.length > 0 && codes.length >= quantityOf(line))

/** The message if a scanned code can't be added. */
export function codeError(code: string, codes: readonly string[], longest = Infinity): string | undefined {
  if (!code || code.length > longest) return '当前条码不符合规范，请重新扫码'
  return codes.includes(code) ? '当前条码已存在，请重新扫码' : undefined
}

/** Replaces the codes of one line. */
export function withCodes(lines: readonly Line[], line: Line, codes: readonly string[]): Line[] {
  const lotnumbers = [...new Set(codes)]
  return lines.map(each => each === line ? { ...line, lotnumbers, ...(line.originalLotnumbers && { auditQty: countReturned(lotnumbers, line) }) } : each)
}

/** Whether the number of codes fits the quantity. */
export type CountCheck = (codes: number, quantity: number) => boolean
export const exactly: CountCheck = (codes, quantity) => codes === quantity
export const atMost: CountCheck = (codes, quantity) => codes <= quantity

/** The numbers, from 1, of the lines whose codes don't fit their quantity. */
export const miscounted = (lines: readonly Line[], count: CountCheck): number[] =>
  lines.flatMap((line, index) => (count(codesOf(line).length, quantityOf(line)) ? [] : index + 1))

/** Empty without an employee id: the service then refuses it and gives the reason. */
export const submissionOf = ({ billno, itemList = [] }: StockDocument, key: LineKey, employeeId?: string): Partial<Submission> =>
  employeeId ? { employeeId, billno, materialList: itemList.map(line => ({ [key]: line[key], lotnumbers: codesOf(line) })) } : {}
