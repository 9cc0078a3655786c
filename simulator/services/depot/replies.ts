import type { Context } from 'hono'

/** What every reply carries, but for the user record and the upload, which go by `code`. */
export const success = <Data>(data: Data) =>
  ({ success: true, returnCode: '200', returnMsg: '操作成功', data })

export const failure = (code: number, reason: string) =>
  ({ success: false, code, returnCode: String(code), returnMsg: reason, msg: reason })

/** Thrown wherever the service does not do what it was asked for; the caller reads the reason. */
export class Refusal extends Error {}

/** The value, or a refusal when it is missing. */
export function demand<Value>(value: Value | null | undefined | '', reason: string): Value {
  if (value === null || value === undefined || value === '') throw new Refusal(reason)
  return value
}

/** A body as it arrives: callers may leave out, or send as null, whatever they like. */
export type Sent<Body> = { [Name in keyof Body]?: Body[Name] | null }

export async function bodyOf<Body extends object>(c: Context): Promise<Sent<Body>> {
  const text = await c.req.text()
  if (!text) return {}
  try {
    return JSON.parse(text)
  } catch {
    throw new Refusal('请求参数格式错误')
  }
}

export interface Paging {
  pageNum: number
  pageSize: number
}

/** One page of the rows; a page past the end is empty. */
export function paged<Row>(rows: Row[], { pageNum, pageSize }: Sent<Paging>) {
  const size = pageSize || 10
  const page = pageNum || 1
  return {
    list: rows.slice((page - 1) * size, page * size),
    pageNum: page,
    pageSize: size,
    total: rows.length,
    pages: Math.ceil(rows.length / size)
  }
}
