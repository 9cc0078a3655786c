import { expect } from 'vitest'
import { fileStore } from '../files/store'
import { serviceApi } from './api'
import { lend } from './lend'
import type { Outcome } from './routes'
import type { SampleUser, Service } from './service'

/** Answers are read as the screens read them: field by field. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Data = any

/**
 * A service fresh from its samples, asked in the name of its users:
 *
 *   const guide = tryOut(service)('museum-guide')
 *   expect(await guide.post('/api/museum/order/detail/b', { order_id: 'M1' })).toMatchObject({ … })
 *   expect(await guide.refused('/api/museum/order/confirm/b', { order_id: 'M1' })).toBe('该订单已使用')
 */
export function tryOut(service: Service, strangers: SampleUser[] = []) {
  const users = [...(service.users ?? []).map(user => ({ miniApps: [], ...user })), ...strangers]
  const backEnd = () => lend(users, fileStore(() => ''))
  // Without the service's own wording, all tell alike what came of a call.
  const { api } = serviceApi([{ ...service, wording: outcome => outcome }], backEnd)

  return (token: string) => {
    const send = (method: string, path: string, body?: BodyInit) =>
      Promise.resolve(api.request((service.path ?? '') + path, { method, body, headers: { Authorization: token } }))
    const json = (body: unknown) => (body === undefined ? undefined : JSON.stringify(body))

    async function dataOf(reply: Promise<Response>): Promise<Data> {
      const { success, text, data }: Outcome = await (await reply).json()
      expect(success, text).toBe(true)
      return data
    }

    return {
      /** The data of a call that succeeds. */
      get: (path: string) => dataOf(send('GET', path)),
      post: (path: string, body?: unknown) => dataOf(send('POST', path, json(body))),
      put: (path: string, body?: unknown) => dataOf(send('PUT', path, json(body))),
      /** Sends a form with files. */
      upload(path: string, fields: Record<string, string | File>) {
        const form = new FormData()
        for (const [name, value] of Object.entries(fields)) form.append(name, value)
        return dataOf(send('POST', path, form))
      },
      /** The reason for which a POST is refused. */
      async refused(path: string, body?: unknown): Promise<string> {
        const { success, text }: Outcome = await (await send('POST', path, json(body))).json()
        expect(success).toBe(false)
        return text
      },
      /** The whole answer, for work that words it itself. */
      send: (method: string, path: string, body?: unknown) => send(method, path, json(body))
    }
  }
}
