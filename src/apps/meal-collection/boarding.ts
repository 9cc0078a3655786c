import { fromJson } from '@/common/utils/json'
import { readLaunch, type LaunchArguments } from '@/frame/launch'
import { host } from '@/platform/host'
import { log } from '@/platform/log'
import { $getUserInfo, type UserInfo } from '@/utils/user'

/** What the staff app keeps for a train master who has boarded. */
export interface BoardingRecord {
  name: string
  /** Whose it is. */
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
  /** Whatever else the route brought. */
  [field: string]: unknown
}

/** A role that the train master may have on board. */
export interface Position {
  key: string
  value: string
  default?: boolean | null
}

/** The caterer's route of a train set, and the trains that it runs on it. */
export interface CateringRoute extends Partial<Omit<BoardingRecord, 'name'>> {
  trainInfoList?: { transportTrainNo: string; transportTrainDate: string }[] | null
}

/** Frees records from the quotes in which some versions of the staff app wrap them without escaping. */
const unwrapped = (text: string) => text.replaceAll('"{', '{').replaceAll('}"', '}')

function decoded(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/**
 * Reads a launch text as it is, and only where that fails URI-decoded and without the quotes around records:
 * either would harm a text that was written properly.
 */
export function readBoardingLaunch(text = ''): LaunchArguments {
  if (!text) return {}
  const attempts = [text, decoded(text), unwrapped(text), unwrapped(decoded(text))]
  for (const attempt of attempts) {
    try {
      return readLaunch(attempt)
    } catch {
      // The next form may do.
    }
  }
  return readLaunch(text)
}

/** The boarding record, read from the launch text at each call; null while nobody has boarded. */
export function $getTrainInfo(): BoardingRecord | null {
  try {
    const { board } = readBoardingLaunch(host().launchText)
    const record = typeof board === 'string' ? fromJson<BoardingRecord | null>(board) : (board as BoardingRecord | null | undefined)
    return record?.name ? { ...record } : null
  } catch {
    return null
  }
}

export const isColleagues = ({ userId }: BoardingRecord, user: UserInfo | null): boolean =>
  Boolean(userId) && String(userId) !== String(user?.userId)

/** The boarding that counts: that of whoever is signed in. A record that names nobody is nobody's. */
export function ownBoarding(): BoardingRecord | null {
  const record = $getTrainInfo()
  return record?.userId && !isColleagues(record, $getUserInfo()) ? record : null
}

/** Hands the record to the staff app, which brings it back with every later start; null clears it. Nobody waits for it. */
export async function handBoardingOver(record: BoardingRecord | null): Promise<void> {
  try {
    log.write('VipModule', await host().plugin?.('VipModule', 'saveTrainMasterBoarding', { data: record ? JSON.stringify(record) : '' }))
  } catch (error) {
    log.error('VipModule', error)
  }
}
