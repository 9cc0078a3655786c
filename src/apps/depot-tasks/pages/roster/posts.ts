import type { Person, Post, Roster, Task } from '../../endpoints'

type Side = keyof Roster
const sides: Side[] = ['postA', 'postB']
const sameCarriage = (a: unknown, b: unknown) => String(a) === String(b)

/** The rows of the table: each carriage with the two persons in charge of it. */
export const rowsOf = (carriages: readonly (number | string)[], roster: Roster) => carriages.map(carriageNo => ({
  carriageNo,
  cells: sides.map(side => ({ side, person: roster[side].find(post => sameCarriage(post.carriageNo, carriageNo)) }))
}))

/** Drops the carriages that a train set doesn't have: the copied roster may be that of a longer one. */
export function withinTrain({ postA, postB }: Roster, carriages: number): Roster {
  const fits = ({ carriageNo }: Post) => Number.parseInt(String(carriageNo)) <= carriages
  return { postA: postA.filter(fits), postB: postB.filter(fits) }
}

/** The tasks whose rosters can be copied. If a train set occurs more than once, the labels also show the day. */
export function rosterChoices(tasks: readonly Task[]): { label: string; value: number | string }[] {
  const times = new Map<string, number>()
  for (const { emuId } of tasks) times.set(emuId, (times.get(emuId) ?? 0) + 1)
  // With hyphens at which a line never breaks.
  const dayOf = (planDate: string) => ` ${planDate}`.replaceAll('-', '\u2011')
  return tasks.map(({ id, emuId, planDate }) => ({ label: times.get(emuId)! > 1 ? emuId + dayOf(planDate) : emuId, value: id }))
}

/** Puts a person in charge of a carriage, and replaces the previous one. */
export function assigned(posts: readonly Post[], carriageNo: number | string, { userId, userName }: Person): Post[] {
  const isTaken = posts.some(post => sameCarriage(post.carriageNo, carriageNo))
  if (!isTaken) return [...posts, { carriageNo, userId, userName }]
  return posts.map(post => (sameCarriage(post.carriageNo, carriageNo) ? { ...post, userId, userName } : post))
}
