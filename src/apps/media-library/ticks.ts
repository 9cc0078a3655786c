import type { Branch, Leaf } from './media'

/** The ticked entries of a dictionary: leaves of one branch, or a branch without leaves. */
export interface Ticks {
  branch?: Branch
  leaves: Leaf[]
}

export const noTicks: Ticks = { leaves: [] }
const leavesOf = ({ childDic }: Branch) => childDic ?? []

/** Whether the branch is disabled, because something in another branch is ticked. */
export const isDisabled = (ticks: Ticks, branch: Branch): boolean => Boolean(ticks.branch) && ticks.branch !== branch

/** Whether the branch is ticked with all its leaves. */
export const isBranchTicked = (ticks: Ticks, branch: Branch): boolean =>
  ticks.branch === branch && leavesOf(branch).every(leaf => ticks.leaves.includes(leaf))

export function tickBranch(ticks: Ticks, branch: Branch): Ticks {
  if (isDisabled(ticks, branch)) return ticks
  return isBranchTicked(ticks, branch) ? noTicks : { branch, leaves: [...leavesOf(branch)] }
}

export function tickLeaf(ticks: Ticks, branch: Branch, leaf: Leaf): Ticks {
  if (isDisabled(ticks, branch)) return ticks
  const leaves = leavesOf(branch).filter(other => ticks.leaves.includes(other) !== (other === leaf))
  return leaves.length ? { branch, leaves } : noTicks
}
