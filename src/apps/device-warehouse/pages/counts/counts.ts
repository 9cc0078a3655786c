import type { Envelope } from '@/api/client'
import { sameCode } from '@/common/utils/codes'
import type { InspEquipInfo } from '../../devices'
import { isSuccess } from '../../replies'

/** The stocktaking of one day. */
export interface CountTask {
  jl_date: string
  local_date?: string | null
  check_count?: number | null
  /** Percent. */
  checked_rate?: number | string | null
  /** Set by the service, see `CLOSED` and `OPEN`. */
  checked_state?: number | string | null
}

export interface CountedDevice {
  /** 1 if the device has been counted. */
  checkFinished?: number | string | null
  inspEquipInfo: InspEquipInfo
}

/** `CLOSED`: the task can't be opened yet. `OPEN`: devices can be counted. In any other state, it can only be viewed. */
export const CLOSED = 0
export const OPEN = 1
/** The text of the button that opens a task. */
export const taskAction = (state: CountTask['checked_state']): string => sameCode(state, CLOSED) ? '16点开始' : sameCode(state, OPEN) ? '盘查' : '查看'

/** "66" for 66.7 percent. */
export const wholeRate = (rate: CountTask['checked_rate']): number => parseInt(String(rate), 10) || 0

/** The result of counting a device. Failures differ only in the service's message. */
type Outcome = 'counted' | 'unknown' | 'foreign' | 'undated' | 'other'

export function outcomeOf(body: Envelope): Outcome {
  const { code, msg } = body
  if (isSuccess(body)) return 'counted'
  if (String(code) !== '10001') return 'other'
  if (msg === '该设备未录入') return 'unknown'
  if (msg === '当前巡检任务无该设备') return 'foreign'
  return msg?.includes('设备厂家出厂编号') ? 'undated' : 'other'
}
