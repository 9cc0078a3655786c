import { fromJson } from '@/common/utils/json'
import { readLaunch, type LaunchArguments } from '@/frame/launch'
import { host } from '@/platform/host'
import { log } from '@/platform/log'
import { $getUserInfo, type UserInfo } from '@/utils/user'

/** The staff app's record of a train master who has boarded. */
export interface BoardingRecord {
  name: string
  /** The train master's user id. */
  userId?: number | string
  /** The role on this train. */
  positionId?: string
  positionName?: string
  /** The passenger section and its crew team. */
  segment?: string
  team?: string
  /** The train set. */
  bottomNo?: string
  /** The caterer's foreman on the route. */
  foremanNo?: string
  foremanName?: string
  /** The day and the number of the caterer's route. */
  routingDate?: string
  routingNo?: string
  transportTrainNo?: string
  transportTrainDate?: string
  /** Other fields of the route. */
  [field: string]: unknown
}

/** A role that the train master may have on board. */
export interface Position {
  key: string
  value: string
  default?: boolean | null
}

/** The caterer's route of a train set, with its trains. */
export interface CateringRoute extends Partial<Omit<BoardingRecord, 'name'>> {
  trainInfoList?: { transportTrainNo: string; transportTrainDate: string }[] | null
}

/** Removes the quotes that some versions of the staff app put around records without escaping their content. */
const unwrapped = (text: string) => text.replaceAll('"{', '{').replaceAll('}"', '}')

function decoded(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/**
 * Reads a launch text. Only if that fails, it tries again URI-decoded and without the quotes around records, because both
 * would damage a correct text.
 */
export function readBoardingLaunch(text = ''): LaunchArguments {
  if (!text) return {}
  const attempts = [text, decoded(text), unwrapped(text), unwrapped(decoded(text))]
  for (const attempt of attempts) {
    try {
      return readLaunch(attempt)
    } catch {
      // Try the next form.
    }
  }
  return readLaunch(text)
}

/** Reads the boarding record from the launch text. Null if nobody has boarded. */
export function $getTrainInfo(): BoardingRecord | null {
  try {
    const { board } = readBoardingLaunch(host().launchText)
    const record = typeof board === 'string' ? fromJson<BoardingRecord | null>(board) : (board as BoardingRecord | null | undefined)
    return record?.name ? { ...record } : null
  } catch {
    return null
  }
}

export const isOfColleague = ({ userId }: BoardingRecord, user: UserInfo | null): boolean =>
  Boolean(userId) && String(userId) !== String(user?.userId)

/** The boarding record of the signed-in user. A record without a user id doesn't count. */
export function ownBoarding(): BoardingRecord | null {
  const record = $getTrainInfo()
  return record?.userId && !isOfColleague(record, $getUserInfo()) ? record : null
}

/** Stores the record in the staff app, which sends it with every later launch. Null deletes it. Failures are only logged. */
export async function storeBoarding(record: BoardingRecord | null): Promise<void> {
  try {
    log.write('VipModule', await host().plugin?.('VipModule', 'saveTrainMasterBoarding', { data: record ? JSON.stringify(record) : '' }))
  } catch (error) {
    log.error('VipModule', error)
  }
}
