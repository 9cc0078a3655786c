import type { Team } from '@/families/depot/store'

/** The teams whose tasks are asked for: the chosen ones, or all that the user may see. */
export function teamsWanted(teams: readonly Team[]): Team['teamId'][] {
  const chosen = teams.filter(({ isActive }) => isActive)
  return (chosen.length ? chosen : teams).map(({ teamId }) => teamId)
}

/** How the head names the chosen teams. */
export function teamLine(teams: readonly Team[]): string {
  const chosen = teams.filter(({ isActive }) => isActive)
  return chosen.length > 1 ? `已选择${chosen.length}组` : chosen[0]?.teamName ?? ''
}
