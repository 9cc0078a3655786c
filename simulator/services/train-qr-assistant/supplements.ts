/*
 * Simulates the endpoints for replaced QR codes and for the train sets that users follow. The
 * record book keeps each user's replacements, while the coach book passed in tells which places
 * still wait for a code. The routes join the two: waiting numbers are counted anew from the coach
 * book on each request, and replaced numbers are summed from the caller's own records. Nothing
 * derived is stored, so a change in either book shows in the next answer.
 */
import type { FollowedSet, SupplementRecord, SupplementsOfDay, TrainSet, WaitingCoach } from '@/apps/train-qr-assistant/endpoints'
import { PERMISSIONS as keys } from '@/apps/train-qr-assistant/permissions'
import type { Paging } from '@/composables/usePagedList'
import { trainSets } from '../../railway/trainSets'
import { dayText, daysFromNow, demand, inTurn, momentText, paged, post, readMoment, refuse, type Route } from '../../framework'
import type { CoachBook } from './coaches'
import { findSets } from './inspection'

/** The sample inspector's replacements, newest first: two entries a day. */
const sampleRecords = (): SupplementRecord[] => Array.from({ length: 45 }, (_, index) => ({
  finishTime: momentText(daysFromNow(-1 - Math.floor(index / 2), index % 2 ? '10:25' : '22:40')),
  bottomNo: inTurn(trainSets, index * 3).bottomNo,
  supplementNum: 1 + (index * 7) % 19
}))

/** How many codes each user has replaced, and when. */
export function supplementBook(inspector: number) {
  // Only the given inspector starts with sample records; for other users `of` returns an empty
  // list until `add` is called.
  const records = new Map([[inspector, sampleRecords()]])
  const of = (userId: number) => records.get(userId) ?? []
  return {
    of,
    // Puts the new entry in front, which keeps the list newest first without sorting. The array is
    // replaced and not changed, so a list read earlier stays as it was.
    add(userId: number, bottomNo: string, supplementNum: number): void {
      records.set(userId, [{ finishTime: momentText(), bottomNo, supplementNum }, ...of(userId)])
    }
  }
}
export type Supplements = ReturnType<typeof supplementBook>

/** Replaced codes, and the train sets that the user follows. */
export function supplementRoutes(book: CoachBook, supplements: Supplements): Route[] {
  // One set serves all users of these routes, so following or unfollowing a train set shows for
  // everyone.
  const followed = new Set(['CRH2A-2088', 'CRH380AL-2541', 'CR300AF-1008'])
  const count = (records: { supplementNum: number }[]) => records.reduce((sum, { supplementNum }) => sum + supplementNum, 0)
  const waitingIn = (bottomNo: string) => book.incompleteCoaches(bottomNo).reduce((sum, { codes }) => sum + codes.length, 0)

  return [
    post('/posSupplement/queryUserWaitSupplementCodeBottom/b', () => [...followed].filter(waitingIn).length),
    post<{ startTimeStr: string; endTimeStr: string }>('/posSupplement/queryPersonSupplementCodeByDay/b', ({ startTimeStr, endTimeStr }, { user }) => {
      // Both limits are required: a time that `readMoment` can't supply ends in a refusal, not in
      // an open range.
      const [first, last] = [readMoment(startTimeStr) ?? refuse('开始时间不能为空'), readMoment(endTimeStr) ?? refuse('结束时间不能为空')]
      const list: SupplementsOfDay[] = []
      // `day` is a copy, so `first` stays unchanged, and `setDate` carries over month ends. From
      // 30 April 00:00 to 2 May 23:59 the loop runs three times.
      for (const day = new Date(first); day <= last; day.setDate(day.getDate() + 1)) {
        const supplementDate = dayText(day)
        // Compares only the date at the start of `finishTime`. Days without replacements stay in
        // the list with 0.
        list.push({ supplementDate, supplementNum: count(supplements.of(user.userId).filter(({ finishTime }) => finishTime.startsWith(supplementDate))) })
      }
      return { list }
    }),
    post<Paging>('/posSupplement/queryPersonSupplementCodeDetail/b', (paging, { user }) => paged(supplements.of(user.userId), paging)),

    post('/posSupplement/queryUserSupplementCodeRecordList/b', keys.follow, (_, { user }) => ({
      list: [...followed].map((bottomNo): FollowedSet => ({
        bottomNo,
        unSupplementNum: waitingIn(bottomNo),
        supplementNum: count(supplements.of(user.userId).filter(record => record.bottomNo === bottomNo))
      }))
    })),
    post<{ bottomNoSuffix: string }>('/posSupplement/queryBottomNos/b', ({ bottomNoSuffix }) => findSets(bottomNoSuffix)),
    post<TrainSet>('/posSupplement/addBottomNo/b', keys.follow, ({ bottomNo }) => {
      book.setWith(demand(bottomNo, '车底号不能为空'))
      if (followed.has(bottomNo!)) refuse('该车底号已在库表中')
      followed.add(bottomNo!)
    }),
    post<{ bottomNos: string[] }>('/posSupplement/deleteBottomNo/b', keys.follow, ({ bottomNos }) => {
      // A missing list counts as empty, and numbers that aren't followed are passed over without a
      // refusal.
      for (const bottomNo of bottomNos ?? []) followed.delete(bottomNo)
    }),
    post<Paging & TrainSet>('/posSupplement/queryWaitSupplementCodeList/b', keys.follow, ({ bottomNo, ...paging }) => ({
      waitSupplementList: paged(book.incompleteCoaches(bottomNo!), paging).list.map(({ coachNo, codes }): WaitingCoach => ({
        coachNo,
        supplementNum: codes.length,
        location: codes.map(({ seatRow, fsName }) => `${seatRow}排${fsName}`).join('、')
      }))
    }))
  ]
}
