import { dataOf } from '@/api/reply'
import { $http, user } from '../../app'
import type { Id } from '../../projects'

/** A media point with what its form chooses from, and who looks at it: not everybody may reject it without a reason. */
export async function loadPoint(projectId: Id, mediaNum: string) {
  const [point, dictionary, { customerFlag }] = await Promise.all([
    dataOf($http.getMediaDetail({ projectId, mediaNum })), dataOf($http.getAdvertisingMediaParameter()), user.needed()
  ])
  return point && { point, dictionary: dictionary ?? {}, customerFlag }
}
