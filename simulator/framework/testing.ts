import { expect } from 'vitest'
import { fileStore } from '../files/store'
import { serviceApi } from './api'
import { createBackEnd } from './createBackEnd'
import type { Outcome } from './routes'
import type { SampleUser, Service } from './service'

/** Replies are read field by field, as the screens do. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Data = any

/**
 * Creates a service with fresh samples, to be called as any of its users:
 *
 *   const guide = tryOut(service)('museum-guide')
 *   expect(await guide.post('/api/museum/order/detail/b', { order_id: 'M1' })).toMatchObject({ … })
 *   expect(await guide.refused('/api/museum/order/confirm/b', { order_id: 'M1' })).toBe('该订单已使用')
 */
export function tryOut(service: Service, otherUsers: SampleUser[] = []) {
  const users = [...(service.users ?? []).map(user => ({ miniApps: [], ...user })), ...otherUsers]
  const backEnd = () => createBackEnd(users, fileStore(() => ''))
  // Neutral wording, so that every service's result reads the same.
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
      /** Returns the data of a successful GET. */
      get: (path: string) => dataOf(send('GET', path)),
      post: (path: string, body?: unknown) => dataOf(send('POST', path, json(body))),
      put: (path: string, body?: unknown) => dataOf(send('PUT', path, json(body))),
      /** Uploads a form with files. */
      upload(path: string, fields: Record<string, string | File>) {
        const form = new FormData()
        for (const [name, value] of Object.entries(fields)) form.append(name, value)
        return dataOf(send('POST', path, form))
      },
      /** Returns the reason why a POST is refused. */
      async refused(path: string, body?: unknown): Promise<string> {
        const { success, text }: Outcome = await (await send('POST', path, json(body))).json()
        expect(success).toBe(false)
        return text
      },
      /** Returns the raw response, for routes that word their own reply. */
      send: (method: string, path: string, body?: unknown) => send(method, path, json(body))
    }
  }
}
