/*
 * Generates sample reports by calculation from their index, so the same index gives the same
 * train, formation and status on every run, while the dates move with today.
 */
import type { StoredReport } from '@/apps/depot-stats/report'
import { daysFromNow, momentText } from '../../../framework'
import { trainSets } from '../trainSets'
import { formations, minutesToStart, trains } from './trains'

/** A report of one job on a train. */
export interface Report extends StoredReport {
  /** 1: draft, 2: not audited, 3: audited. */
  status: 1 | 2 | 3
}

const notes = [
  null,
  '作业正常。',
  '列车晚点18分钟到达，折返时间压缩，卫生间仅做重点保洁。',
  null,
  '4车座椅套污损，已通知库内更换；餐车垃圾较多，增加2人协助转运，作业于开车前5分钟完成。'
]

/** Two a day for three weeks up to yesterday, oldest first. The older ones have been audited. */
export const sampleReports = (): Report[] => Array.from({ length: 43 }, (_, index) => {
  // Index 0 falls 22 days back and index 42 on yesterday, which therefore has only a morning
  // report.
  const day = Math.floor(index / 2) - 22
  const worked = daysFromNow(day, index % 2 ? '16:40' : '09:15')
  // The highest position read is 42 * 131 + 24 = 5526, so `trains` must be longer than that. The
  // train's own id is taken out because the spread below would overwrite the report's id.
  const { id: trainInfoId, status: _status, ...train } = trains[index * 131 + 24]!
  // True for 4, 13, 22, 31 and 40; these get the fourth formation and a second train set.
  const doubled = index % 9 === 4
  const formation = formations[doubled ? 3 : index % 3]!
  const after = (minutes: number) => momentText(new Date(worked.getTime() + minutes * 60_000))
  return {
    id: 6001 + index,
    trainInfoId,
    ...train,
    workBottomNoOne: trainSets[index % 14]!.bottomNo,
    workBottomNoTwo: doubled ? trainSets[(index + 1) % 14]!.bottomNo : null,
    workDate: momentText(worked),
    startingDate: after(minutesToStart(train.workType) ?? 60),
    workMarshallingId: formation.id,
    workMarshallingName: formation.name,
    workMarshallingCode: formation.code,
    code: formation.code,
    workTrainType: null,
    trainType: null,
    note: notes[index % notes.length]!,
    reportDate: after(12),
    status: index % 11 === 7 ? 1 : index < 33 ? 3 : 2
  }
})
