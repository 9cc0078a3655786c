import { fromJson } from '@/common/utils/json'
import { readLaunch, type LaunchArguments } from '@/frame/launch'
import { host } from '@/platform/host'

/** What the staff app keeps for a train master who has boarded. */
export interface BoardingRecord {
  name: string
  [field: string]: unknown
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
