import { isRecordedSince } from '@/common/utils/dates'
import { bySuccess } from '@/families/depot/replies'
import { $http } from './app'
import type { TrainWorkReport } from './report'

/** Whether a report whose request got no answer was stored. It is recognised by `workDate`, which includes the second. */
export async function isStored({ trainNoDesc, workDate }: TrainWorkReport, since: number): Promise<boolean> {
  const answer = await bySuccess.dataOf($http.getRecordList({ pageNum: 1, pageSize: 1000, workStartDate: null, workEndDate: null }))
  const alike = (answer?.pageInfo?.list ?? []).filter(row => (row.trainNoDesc || null) === (trainNoDesc || null) && isRecordedSince(row.reportDate, since))
  const found = await Promise.all(alike.map(({ id }) => bySuccess.dataOf($http.queryReportDetail({ id: String(id) }))))
  return found.some(stored => stored?.workDate === workDate)
}
