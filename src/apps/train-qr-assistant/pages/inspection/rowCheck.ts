import type { FoundCode, RowResult } from '../../endpoints'
import { states } from '../../seatRows'

export const SKIP = '3'

/** What an inspector can say of a code. */
export const qrCodeList = [
  { name: '正常', value: states.normal },
  { name: '污损', value: states.soiled },
  { name: '报失', value: states.lost },
  { name: '跳过', value: SKIP }
] as const

type Outcome = RowResult['qrCodeInspectionVoList'][number]

/** How far the check of a row has come. */
export interface RowCheck {
  /** How many codes the row has. */
  count: number
  /** The code that is looked at, counted from 1. */
  position: number
  /** What was last said of it. */
  status: string
  /** It was refused: the same may be said again. */
  refused: boolean
  /** By position; a code that was not scanned leaves an empty record. */
  outcomes: Outcome[]
}

export const beginning = (count: number): RowCheck => ({ count, position: 1, status: states.normal, refused: false, outcomes: [] })

/** "正常" stands chosen from the start: a code becomes normal by being scanned. */
export const changesNothing = ({ status, refused }: RowCheck, value: string): boolean => value === status && !refused

/** A code was dealt with; of one that comes again, the latest outcome counts. The last one stays in place until the row is stored. */
export function dealtWith(check: RowCheck, outcome: Outcome = {}): RowCheck {
  const outcomes = [...check.outcomes]
  outcomes[check.position - 1] = outcome
  return isAtEnd(check) ? { ...check, outcomes } : { ...check, outcomes, position: check.position + 1, status: states.normal, refused: false }
}

/** So is the last one alone while its row waits to be stored: any other is left behind. */
export const isDealtWith = ({ position, outcomes }: RowCheck): boolean => outcomes.length >= position

export const isAtEnd = ({ position, count }: RowCheck): boolean => position >= count

/** Only what was scanned has to be stored with the row; everything else was reported at once. */
export const hasScans = ({ outcomes }: RowCheck): boolean => outcomes.some((outcome): outcome is FoundCode => 'qrCode' in outcome)

/** One for each code, also those that the inspector has not come to. */
export const allOutcomes = ({ outcomes, count }: RowCheck): Outcome[] => Array.from({ length: count }, (_, place) => outcomes[place] ?? {})
