import type { BackEnd } from '../../service'
import service from './index'

type Reply = { returnCode: string | number; returnMsg: string; data: any } // eslint-disable-line @typescript-eslint/no-explicit-any

const backEnd: BackEnd = {
  users: service.users,
  userOf: token => service.users.find(user => user.token === token),
  keepFile: async file => `/files/${file.name}`,
  samplePicture: caption => `/pictures/${encodeURIComponent(caption)}`
}

/** A fresh service, asked as its sample users by the last part of their tokens. */
export function openDesk() {
  const app = service.create(backEnd)
  const send = async (who: string, method: string, path: string, body?: BodyInit): Promise<Reply> => {
    const headers = { Authorization: `media-maintenance-${who}`, ...(typeof body === 'string' && { 'Content-Type': 'application/json' }) }
    return await (await app.request(`/railway-media-inspect${path}`, { method, headers, body })).json()
  }
  const post = (who: string, path: string, input?: unknown) => send(who, 'POST', path, input === undefined ? undefined : JSON.stringify(input))
  const get = (who: string, path: string, query: Record<string, string> = {}) => send(who, 'GET', `${path}?${new URLSearchParams(query)}`)
  return { app, send, post, get }
}
