import { dataOf } from '@/api/reply'
import { $http } from './app'
import { isConfirmed, type ListedBox } from './boxes'
import type { WorkBody } from './endpoints'
import type { Id } from './projects'
import type { DayPlace, Material, WorkItem } from './supervision'

/** If the answer to a change is lost, these functions ask the service whether the change was made. */

/** Whether the boxes of the project have been confirmed. */
export const areConfirmed = (projectId: Id, boxes: readonly ListedBox[]) => async (): Promise<boolean> =>
  (await Promise.all(boxes.map(({ id }) => dataOf($http.distributionBoxConfigDetail({ projectId, id }))))).every(box => box && isConfirmed(box))

/** Whether the day has a construction record. */
export const isDayOpened = ({ projectId, stationId, constructionDate }: DayPlace) => async (): Promise<boolean> =>
  Boolean((await dataOf($http.getConstructionRecord({ projectId, stationId, supervisionDate: constructionDate })))?.id)

/** Whether the construction record or the materials of the day have been closed. */
export const isDayClosed = ({ projectId, stationId, constructionDate }: DayPlace, half: 'constructionRecordFlag' | 'materialRecordFlag') => async (): Promise<boolean> =>
  (await dataOf($http.getSupervisionDateList({ projectId, stationId })) ?? []).some(day => day.supervisionDate === constructionDate && Number(day[half]) === 1)

const contentsOf = (items: readonly WorkItem[] | null | undefined) => JSON.stringify((items ?? []).map(({ itemContent, imgUrls }) => [itemContent || '', imgUrls || '']))

/** Whether the service has this work with the same contents. */
export const isWorkSaved = ({ projectId, constructionRecordId, mediaNum, itemList }: WorkBody) => async (): Promise<boolean> =>
  (await dataOf($http.getConstructionList({ projectId, constructionRecordId })) ?? [])
    .some(work => work.mediaNum === mediaNum && work.dicValue === itemList[0]?.dicValue && contentsOf(work.itemContentList) === contentsOf(itemList))

/** Whether a new material has been saved. It is recognised by the address of its document, which is unique. */
export const isMaterialSaved = async ({ projectId, stationId, supervisionDate, attUrl }: Omit<Material, 'id'>): Promise<boolean> =>
  (await dataOf($http.getMaterialList({ projectId, stationId, supervisionDate })) ?? []).some(material => material.attUrl === attUrl)
