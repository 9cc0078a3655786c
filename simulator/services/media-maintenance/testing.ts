import { tryOut, type Data } from '../../framework/testing'
import type { SampleUser } from '../../framework'
import service from '.'

export type { Data }

/** A user of another mini-app. */
const colleague: SampleUser = {
  token: 'media-maintenance-colleague', role: '系统管理员', miniApps: [], user: { userId: 10008, userName: '陈志远' }, permissions: ['*:*:*']
}

/** Creates the service with fresh samples. Users are named by the end of their token. */
export function openDesk() {
  const as = tryOut(service, [colleague])
  const ask = (who: string, path: string, body?: object): Promise<Data> => as(`media-maintenance-${who}`).post(path, body)
  return {
    /** Returns the data of a successful POST. */
    ask,
    /** Returns the data of a successful GET. */
    read: (who: string, path: string, query: Record<string, string> = {}): Promise<Data> =>
      as(`media-maintenance-${who}`).get(`${path}?${new URLSearchParams(query)}`),
    /** Returns the reason why a POST is refused. */
    refused: (who: string, path: string, body?: object) => as(`media-maintenance-${who}`).refused(path, body),
    send: (who: string, method: string, path: string) => as(`media-maintenance-${who}`).send(method, path),
    pending: (who: string): Promise<Data[]> =>
      ask(who, '/mission/getMyOrderMission', { checkKeyword: '', checkTime: '', offset: '' })
  }
}
