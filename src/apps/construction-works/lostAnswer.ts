import { dataOf } from '@/api/reply'
import { $http } from './app'
import { isConfirmed, type ListedBox } from './boxes'
import type { WorkBody } from './endpoints'
import type { Id } from './projects'
import type { DayPlace, Material, WorkItem } from './supervision'

/** What the service is asked when a change has got no answer: whether it has been done all the same. */

/** The boxes of the project have been confirmed, all together. */
export const areConfirmed = (projectId: Id, boxes: readonly ListedBox[]) => async (): Promise<boolean> =>
  (await Promise.all(boxes.map(({ id }) => dataOf($http.distributionBoxConfigDetail({ projectId, id }))))).every(box => box && isConfirmed(box))

/** The day's construction record has been opened. */
export const isDayOpened = ({ projectId, stationId, constructionDate }: DayPlace) => async (): Promise<boolean> =>
  Boolean((await dataOf($http.getConstructionRecord({ projectId, stationId, supervisionDate: constructionDate })))?.id)

/** That half of the day has been closed. */
export const isDayClosed = ({ projectId, stationId, constructionDate }: DayPlace, half: 'constructionRecordFlag' | 'materialRecordFlag') => async (): Promise<boolean> =>
  (await dataOf($http.getSupervisionDateList({ projectId, stationId })) ?? []).some(day => day.supervisionDate === constructionDate && Number(day[half]) === 1)

const toldIn = (items: readonly WorkItem[] | null | undefined) => JSON.stringify((items ?? []).map(({ itemContent, imgUrls }) => [itemContent || '', imgUrls || '']))

/** The piece of work stands there as it was sent. */
export const isWorkStored = ({ projectId, constructionRecordId, mediaNum, itemList }: WorkBody) => async (): Promise<boolean> =>
  (await dataOf($http.getConstructionList({ projectId, constructionRecordId })) ?? [])
    .some(work => work.mediaNum === mediaNum && work.dicValue === itemList[0]?.dicValue && toldIn(work.itemContentList) === toldIn(itemList))

/** The new material is there: its papers are in no other. */
export const isMaterialStored = async ({ projectId, stationId, supervisionDate, attUrl }: Omit<Material, 'id'>): Promise<boolean> =>
  (await dataOf($http.getMaterialList({ projectId, stationId, supervisionDate })) ?? []).some(material => material.attUrl === attUrl)
