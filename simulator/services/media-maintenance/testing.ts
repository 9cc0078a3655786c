import { tryOut, type Data } from '../../framework/testing'
import type { SampleUser } from '../../framework'
import service from '.'

export type { Data }

/** Somebody of another mini-app's service. */
const colleague: SampleUser = {
  token: 'media-maintenance-colleague', role: '系统管理员', miniApps: [], user: { userId: 10008, userName: '陈志远' }, permissions: ['*:*:*']
}

/** The service fresh from the samples, asked by its users, each named as in the end of the token. */
export function openDesk() {
  const as = tryOut(service, [colleague])
  const ask = (who: string, path: string, body?: object): Promise<Data> => as(`media-maintenance-${who}`).post(path, body)
  return {
    /** The data of a POST that succeeds. */
    ask,
    /** The data of a GET that succeeds. */
    read: (who: string, path: string, query: Record<string, string> = {}): Promise<Data> =>
      as(`media-maintenance-${who}`).get(`${path}?${new URLSearchParams(query)}`),
    /** The reason for which a POST is refused. */
    refused: (who: string, path: string, body?: object) => as(`media-maintenance-${who}`).refused(path, body),
    send: (who: string, method: string, path: string) => as(`media-maintenance-${who}`).send(method, path),
    pending: (who: string): Promise<Data[]> =>
      ask(who, '/mission/getMyOrderMission', { checkKeyword: '', checkTime: '', offset: '' })
  }
}
