import type { Team } from '@/families/depot/store'

/** Ids of the teams whose tasks the board loads: the chosen ones, or all if none is chosen. */
export function teamsWanted(teams: readonly Team[]): Team['teamId'][] {
  const chosen = teams.filter(({ isActive }) => isActive)
  return (chosen.length ? chosen : teams).map(({ teamId }) => teamId)
}

/** The header's text for the chosen teams. */
export function teamLine(teams: readonly Team[]): string {
  const chosen = teams.filter(({ isActive }) => isActive)
  return chosen.length > 1 ? `已选择${chosen.length}组` : chosen[0]?.teamName ?? ''
}
