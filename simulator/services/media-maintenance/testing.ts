import { expect } from 'vitest'
import type { BackEnd, SampleUser } from '../../service'
import service from '.'

/** Replies are read as the screens read them: field by field. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Data = any

/** Somebody of another mini-app's service. */
const colleague: SampleUser = {
  token: 'media-maintenance-colleague', role: '系统管理员', miniApps: [], user: { userId: 10008, userName: '陈志远' }, permissions: ['*:*:*']
}

/** A service fresh from the samples, asked by its users, each named as in the end of the token. */
export function openDesk() {
  const users = [...service.users, colleague]
  const backEnd: BackEnd = {
    users,
    userOf: token => users.find(user => user.token === token),
    keepFile: async file => `/files/${file.name}`,
    samplePicture: caption => `/pictures/${caption}`
  }
  const app = service.create(backEnd)

  const send = async (who: string, path: string, init: RequestInit = {}) =>
    app.request(`/railway-media-inspect${path}`, { ...init, headers: { Authorization: `media-maintenance-${who}` } })
  const post = async (who: string, path: string, body?: object): Promise<Data> =>
    (await send(who, path, { method: 'POST', body: body && JSON.stringify(body) })).json()

  async function dataOf(reply: Promise<Data>): Promise<Data> {
    const { returnCode, returnMsg, data } = await reply
    expect(returnCode, returnMsg).toBe('200')
    return data
  }

  const ask = (who: string, path: string, body?: object) => dataOf(post(who, path, body))
  return {
    send,
    /** The data of a POST that succeeds. */
    ask,
    /** The data of a GET that succeeds. */
    read: (who: string, path: string, query: Record<string, string> = {}) =>
      dataOf(send(who, `${path}?${new URLSearchParams(query)}`).then(reply => reply.json())),
    /** The reason for which a POST is refused. */
    async refused(who: string, path: string, body?: object): Promise<string> {
      const { returnCode, returnMsg } = await post(who, path, body)
      expect(returnCode).toBe('500')
      return returnMsg
    },
    pending: (who: string): Promise<Data[]> =>
      ask(who, '/mission/getMyOrderMission', { checkKeyword: '', checkTime: '', offset: '' })
  }
}
