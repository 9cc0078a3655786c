import { Stopped } from '@/common/utils/messages'
import { toast } from '@/platform/feedback'

/** The conditions of a form in the order in which they are asked, each with the text of its failure. */
export type Checks = readonly (readonly [fine: unknown, failure: string])[]

/** The text of the first condition that does not hold. */
export const firstFailure = (checks: Checks): string | undefined => checks.find(([fine]) => !fine)?.[1]

/** Whether all hold; the first that does not is toasted. */
export function passes(checks: Checks): boolean {
  const failure = firstFailure(checks)
  if (failure) toast(failure)
  return !failure
}

/** Stops with the text of the first that does not hold. */
export function insist(checks: Checks): void {
  const failure = firstFailure(checks)
  if (failure) throw new Stopped(failure)
}
