import { time } from '@/common/utils/dates'

const DAY = 86_400_000

/** Why a range can't be chosen: the service only accepts seven days, including the first and the last. */
export const weekOnly = (first: string, last: string): string | undefined =>
  Math.round((time.timeToTimestamp(last) - time.timeToTimestamp(first)) / DAY) === 6 ? undefined : '开始时间和结束时间只能相差一周'
