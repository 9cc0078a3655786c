/*
 * Checks both helpers on three teams: with none chosen, all ids are wanted but the header stays
 * empty; from two on, it shows a count.
 */
import { expect, it } from 'vitest'
import { teamLine, teamsWanted } from './teams'

const teams = (...chosen: number[]) => [1, 2, 3].map(teamId => ({ teamId, teamName: `${teamId}班`, isActive: chosen.includes(teamId) }))

it.each([
  [[], [1, 2, 3], ''],
  [[2], [2], '2班'],
  [[1, 3], [1, 3], '已选择2组']
])('with the teams %s chosen, the board loads the teams %s and the header shows "%s"', (chosen, wanted, line) => {
  expect([teamsWanted(teams(...chosen)), teamLine(teams(...chosen))]).toEqual([wanted, line])
})
