import { expect } from 'vitest'
import depot from '.'
import type { BackEnd } from '../../service'
import { tokens } from './users'

type Json = Record<string, unknown>
/** Replies are read as the screens read them: field by field. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Data = any

/** A service fresh from the samples, asked in the name of its users. */
export function freshDepot() {
  const backEnd: BackEnd = {
    users: depot.users,
    userOf: token => depot.users.find(user => user.token === token),
    keepFile: async file => `/files/${file.name}`,
    samplePicture: caption => `/pictures/${caption}`
  }
  const app = depot.create(backEnd)

  async function send(who: string, path: string, init: RequestInit): Promise<Json> {
    const reply = await app.request(`/quorlet-server${path}`, { ...init, headers: { Authorization: who } })
    expect(reply.status).toBe(200)
    return reply.json()
  }

  const as = (token: string) => {
    const get = (path: string) => send(token, path, {})
    const post = (path: string, body: unknown = {}) => send(token, path, { method: 'POST', body: JSON.stringify(body) })
    const dataOf = async (reply: Promise<Json>): Promise<Data> => {
      const { success, returnCode, returnMsg, data } = await reply
      expect({ success, returnCode }, String(returnMsg)).toEqual({ success: true, returnCode: '200' })
      return data
    }
    return {
      get,
      post,
      /** The data of a call that succeeds. */
      read: (path: string): Promise<Data> => dataOf(get(path)),
      ask: (path: string, body?: unknown): Promise<Data> => dataOf(post(path, body)),
      /** The reason for which a call is refused. */
      async refused(path: string, body?: unknown): Promise<string> {
        const { success, returnCode, returnMsg, msg } = await post(path, body)
        expect({ success, returnCode, msg }).toEqual({ success: false, returnCode: '500', msg: returnMsg })
        return String(returnMsg)
      }
    }
  }

  return {
    as,
    captain: as(tokens.captain),
    leader: as(tokens.teamLeader),
    checker: as(tokens.checker),
    spareParts: as(tokens.spareParts),
    section: as(tokens.passengerSection),
    reporter: as(tokens.reporter),
    administrator: as(tokens.administrator),
    newcomer: as(tokens.newcomer),
    /** An upload, as the picture list sends it. */
    upload(token: string, fields: Record<string, File>) {
      const body = new FormData()
      for (const [name, file] of Object.entries(fields)) body.append(name, file)
      return send(token, '/minio/upload', { method: 'POST', body })
    }
  }
}
