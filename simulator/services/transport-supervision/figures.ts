/*
 * Turns stored problems into averages, shares, monthly counts and a yearly view of stations,
 * without changing them. The first three go through one grouping step, which keeps names in the
 * order of their first appearance; only shares are sorted afterwards. Months are read from the
 * text of `applyDate` without the year, so the same month of two years would fall together.
 */
import type { Figure, StationYear } from '@/apps/transport-supervision/endpoints'
import { matchesFilter, same } from '../../framework'
import type { StoredProblem } from './flow'
import { units } from './organisation'

/** Statistics about the problems of the last twelve months. */

const monthOf = ({ applyDate }: StoredProblem) => Number(applyDate.slice(5, 7))

function grouped(problems: readonly StoredProblem[], nameOf: (problem: StoredProblem) => string): [name: string, problems: StoredProblem[]][] {
  const groups = new Map<string, StoredProblem[]>()
  for (const problem of problems) groups.set(nameOf(problem), [...groups.get(nameOf(problem)) ?? [], problem])
  return [...groups]
}

/**
 * Problems on trains or without a score are left out. Averages have one decimal: scores of 2, 3
 * and 3 give 2.7.
 */
export const averages = (problems: readonly StoredProblem[]): Figure[] => grouped(problems.filter(({ score, stationName }) => score !== undefined && stationName), ({ stationName }) => stationName)
  .map(([label, group]) => ({ label, value: Math.round(group.reduce((sum, { score }) => sum + Number(score), 0) / group.length * 10) / 10 }))

/**
 * Percentages with one decimal, largest first. Each is rounded by itself, so three equal groups
 * give 33.3 each and 99.9 in all.
 */
export const shares = (problems: readonly StoredProblem[], nameOf: (problem: StoredProblem) => string): Figure[] => grouped(problems, nameOf)
  .map(([label, group]) => ({ label, value: Math.round(group.length / problems.length * 1000) / 10 }))
  .sort((one, other) => other.value - one.value)

/** Status 4 counts solved problems; any other value counts all reported ones. */
export const months = (problems: readonly StoredProblem[], status: unknown): Figure[] =>
  grouped(problems.filter(problem => (same(status, 4) ? problem.status === 4 : problem.status !== 1)), problem => String(monthOf(problem)))
    .map(([label, group]) => ({ label, value: group.length }))

export const stationYears = (problems: readonly StoredProblem[], sectionId: unknown): StationYear[] => units.filter(({ id }) => matchesFilter(sectionId, id))
  .flatMap(({ stations }) => stations).map(({ id, stationName }) => {
    const own = problems.filter(({ stationId }) => same(stationId, id))
    // Stations without problems stay in the result with 0 and no months. The comparison function
    // matters, since the default sort would put 10 before 2.
    return { stationId: id, stationName, problemTotalNum: own.length, problemMonthList: [...new Set(own.map(monthOf))].sort((one, other) => one - other) }
  })
