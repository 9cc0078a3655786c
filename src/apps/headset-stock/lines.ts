import type { Line, StockDocument, Submission } from './documents'

/** How the serial numbers of the headsets come into the lines of a document. */

/** By which a line is known: purchases have ids of their own for it. */
export type LineKey = 'id' | 'materialNumber'

export const codesOf = ({ lotnumbers }: Line): string[] => lotnumbers ?? []
const quantityOf = ({ qty }: Line): number => Number(qty ?? 0)

/** What the barcode on a headset looks like; the shorter ones beside it are others. */
export const isSerialNumber = (text: string): boolean => /^[A-Za-z0-9]{14,}$/.test(text)

/** Rows of single headsets, as one line for each model. */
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

/** The serial numbers that had gone out are what the returned ones are held against. */
export const toAudit = (line: Line): Line => ({ ...line, originalLotnumbers: codesOf(line), auditQty: 0, lotnumbers: undefined })

/** How many of the codes had gone out with the line. */
export const audited = (codes: readonly string[], { originalLotnumbers = [] }: Line): number =>
  new Set(codes.filter(code => originalLotnumbers.includes(code))).size

/** No more headsets are scanned into the line. An empty one takes the first, whatever its quantity. */
export const isFull = (line: Line, codes: readonly string[], key: LineKey): boolean =>
  !line[key] || (codes.length > 0 && codes.length >= quantityOf(line))

/** Why a scanned code does not come to the others. */
export function refusalOf(code: string, codes: readonly string[], longest = Infinity): string | undefined {
  if (!code || code.length > longest) return '当前条码不符合规范，请重新扫码'
  return codes.includes(code) ? '当前条码已存在，请重新扫码' : undefined
}

/** The lines with these codes in place of those of one line: of two that share their key, the first gets them. */
export function withCodes(lines: readonly Line[], line: Line, codes: readonly string[], key: LineKey): Line[] {
  const lotnumbers = [...new Set(codes)]
  const place = lines.findIndex(other => other[key] === line[key])
  return lines.with(place, { ...line, lotnumbers, ...(line.originalLotnumbers && { auditQty: audited(lotnumbers, line) }) })
}

/** Whether so many codes do for a quantity. */
export type Count = (codes: number, quantity: number) => boolean
export const exactly: Count = (codes, quantity) => codes === quantity
export const atMost: Count = (codes, quantity) => codes <= quantity

/** The places, from 1, of the lines whose codes don't do. */
export const miscounted = (lines: readonly Line[], count: Count): number[] =>
  lines.flatMap((line, index) => (count(codesOf(line).length, quantityOf(line)) ? [] : index + 1))

/** Nothing can be submitted in nobody's name: the service refuses an empty record with its reason. */
export const submissionOf = ({ billno, itemList = [] }: StockDocument, key: LineKey, employeeId?: string): Partial<Submission> =>
  employeeId ? { employeeId, billno, materialList: itemList.map(line => ({ [key]: line[key], lotnumbers: codesOf(line) })) } : {}
