import type { FoundCode, RowResult } from '../../endpoints'
import { states } from '../../seatRows'

export const SKIP = '3'

/** The statuses that an inspector can give a code. */
export const qrCodeList = [
  { name: '正常', value: states.normal },
  { name: '污损', value: states.soiled },
  { name: '报失', value: states.lost },
  { name: '跳过', value: SKIP }
] as const

type Outcome = RowResult['qrCodeInspectionVoList'][number]

/** The progress in a row. */
export interface RowCheck {
  /** How many codes the row has. */
  count: number
  /** The position of the current code, from 1. */
  position: number
  /** The status that was last chosen for it. */
  status: string
  /** The service refused the last change, so the same status can be chosen again. */
  refused: boolean
  /** By position. Codes that were not scanned have an empty record. */
  outcomes: Outcome[]
}

export const newCheck = (count: number): RowCheck => ({ count, position: 1, status: states.normal, refused: false, outcomes: [] })

/** "正常" is chosen from the start, but a code only becomes normal when it is scanned. */
export const changesNothing = ({ status, refused }: RowCheck, value: string): boolean => value === status && !refused

/** Records the outcome of the current code and goes on to the next. The last code stays current until the row is stored; its latest outcome counts. */
export function withOutcome(check: RowCheck, outcome: Outcome = {}): RowCheck {
  const outcomes = [...check.outcomes]
  outcomes[check.position - 1] = outcome
  return isLastCode(check) ? { ...check, outcomes } : { ...check, outcomes, position: check.position + 1, status: states.normal, refused: false }
}

/** Whether the current code has an outcome. Only the last one can, while its row waits to be stored. */
export const hasOutcome = ({ position, outcomes }: RowCheck): boolean => outcomes.length >= position

export const isLastCode = ({ position, count }: RowCheck): boolean => position >= count

/** Only scans have to be stored with the row. Everything else was reported at once. */
export const hasScans = ({ outcomes }: RowCheck): boolean => outcomes.some((outcome): outcome is FoundCode => 'qrCode' in outcome)

/** One outcome for each code, including those that the inspector has not reached. */
export const allOutcomes = ({ outcomes, count }: RowCheck): Outcome[] => Array.from({ length: count }, (_, place) => outcomes[place] ?? {})
