import type { Handler } from 'hono'
import type { SampleUser } from '../../service'
import type { Person } from './samples/organisation'

/** Who asks. */
export interface Caller {
  user: SampleUser
  person: Person
}

export type Env = { Variables: { caller: Caller } }

/** Something the service does not do, with the reason that the user reads. */
export class Refusal extends Error {}

/** A number or its text, as screens send ids. */
export type Id = number | string

/** Answers with what `work` gives for the query of a GET or the JSON body of a POST; a refusal becomes its message. */
export function answer<Input extends object = object>(
  work: (input: Partial<Input>, caller: Caller) => unknown
): Handler<Env> {
  return async context => {
    const query = context.req.query()
    const input = context.req.method === 'GET' ? query : await context.req.json().catch(() => query)
    try {
      const data = work((input ?? {}) as Partial<Input>, context.get('caller'))
      return context.json({ returnCode: '200', returnMsg: '操作成功', data: data ?? null })
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return context.json({ returnCode: '500', returnMsg: error.message, data: null })
    }
  }
}

export const mayUse = ({ user }: Caller, key: string) =>
  user.permissions.some(held => held === '*:*:*' || held === `assistant:railwayMediaInspect:${key}`)

export function needRight(caller: Caller, key: string) {
  if (!mayUse(caller, key)) throw new Refusal('暂无权限！请联系管理员！')
}

export function page<Row>(rows: Row[], number: unknown, size: unknown) {
  const [pageNum, pageSize] = [Number(number) || 1, Number(size) || 10]
  return {
    list: rows.slice((pageNum - 1) * pageSize, pageNum * pageSize),
    total: rows.length,
    pageNum,
    pageSize,
    isLastPage: pageNum * pageSize >= rows.length
  }
}

/** Whether one of the values contains the search text; an empty text finds everything. */
export const matches = (search: unknown, ...values: unknown[]) => {
  const text = String(search ?? '').trim().toLowerCase()
  return values.some(value => String(value ?? '').toLowerCase().includes(text))
}

/** Whether a filter is unset or names this value, as number or text. */
export const wanted = (filter: unknown, value: unknown) =>
  filter === undefined || filter === null || filter === '' || String(filter) === String(value)
