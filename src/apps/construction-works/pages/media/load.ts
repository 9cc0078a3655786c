import { dataOf } from '@/api/reply'
import { $http, user } from '../../app'
import type { Id } from '../../projects'

/** Loads a media point, the options of its form, and the user's `customerFlag`. */
export async function loadPoint(projectId: Id, mediaNum: string) {
  const [point, dictionary, { customerFlag }] = await Promise.all([
    dataOf($http.getMediaDetail({ projectId, mediaNum })), dataOf($http.getAdvertisingMediaParameter()), user.needed()
  ])
  return point && { point, dictionary: dictionary ?? {}, customerFlag }
}
