import { dataOf } from '@/api/reply'
import { $http } from './app'
import type { Operation, Station } from './records'

type Place = Pick<Operation, 'operationNum'> & Pick<Station, 'station'>

/** The media of a station that nobody has handed in yet. */
export const mediaToDo = ({ operationNum, station }: Place) => dataOf($http.getMediaSelectionList({ operationNum, station }))

/** Asked where handing in got no answer. */
export const areHandedIn = (where: Place, numbers: readonly string[]) => async (): Promise<boolean> =>
  !(await mediaToDo(where))?.some(({ mediaNum }) => numbers.includes(mediaNum))
