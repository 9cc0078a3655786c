import { tryOut } from '../../framework/testing'
import depot from '.'
import { tokens } from './users'

/** Creates the service with fresh samples, to be called as any of its users. */
export function freshDepot() {
  const as = tryOut(depot)
  return {
    captain: as(tokens.captain),
    leader: as(tokens.teamLeader),
    checker: as(tokens.checker),
    spareParts: as(tokens.spareParts),
    section: as(tokens.passengerSection),
    reporter: as(tokens.reporter),
    administrator: as(tokens.administrator),
    newcomer: as(tokens.newcomer)
  }
}
