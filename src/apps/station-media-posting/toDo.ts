import { dataOf } from '@/api/reply'
import { $http } from './app'
import type { Operation, Station } from './records'

type Place = Pick<Operation, 'operationNum'> & Pick<Station, 'station'>

/** Loads the media of a station that haven't been submitted yet. */
export const mediaToDo = ({ operationNum, station }: Place) => dataOf($http.getMediaSelectionList({ operationNum, station }))

/** Whether the media have been submitted. Used if the answer to a submit is lost. */
export const areSubmitted = (where: Place, numbers: readonly string[]) => async (): Promise<boolean> =>
  !(await mediaToDo(where))?.some(({ mediaNum }) => numbers.includes(mediaNum))
