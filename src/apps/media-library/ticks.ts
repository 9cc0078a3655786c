import type { Branch, Leaf } from './media'

/** What is ticked in a dictionary: leaves of one branch, or a branch that has none. */
export interface Ticks {
  branch?: Branch
  leaves: Leaf[]
}

export const noTicks: Ticks = { leaves: [] }
const leavesOf = ({ childDic }: Branch) => childDic ?? []

/** As long as something is ticked, all other branches are closed. */
export const isClosed = (ticks: Ticks, branch: Branch): boolean => Boolean(ticks.branch) && ticks.branch !== branch

export const isWhole = (ticks: Ticks, branch: Branch): boolean =>
  ticks.branch === branch && leavesOf(branch).every(leaf => ticks.leaves.includes(leaf))

export function tickBranch(ticks: Ticks, branch: Branch): Ticks {
  if (isClosed(ticks, branch)) return ticks
  return isWhole(ticks, branch) ? noTicks : { branch, leaves: [...leavesOf(branch)] }
}

export function tickLeaf(ticks: Ticks, branch: Branch, leaf: Leaf): Ticks {
  if (isClosed(ticks, branch)) return ticks
  const leaves = leavesOf(branch).filter(other => ticks.leaves.includes(other) !== (other === leaf))
  return leaves.length ? { branch, leaves } : noTicks
}
