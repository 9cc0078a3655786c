import type { Person, Post, Roster, Task } from '../../endpoints'

type Side = keyof Roster
const sides: Side[] = ['postA', 'postB']
const sameCarriage = (a: unknown, b: unknown) => String(a) === String(b)

/** The roster's table: for each carriage the two persons who look after it. */
export const rowsOf = (carriages: readonly (number | string)[], roster: Roster) => carriages.map(carriageNo => ({
  carriageNo,
  cells: sides.map(side => ({ side, person: roster[side].find(post => sameCarriage(post.carriageNo, carriageNo)) }))
}))

/** A train set may have fewer carriages than the roster that it takes over. */
export function withinTrain({ postA, postB }: Roster, carriages: number): Roster {
  const fits = ({ carriageNo }: Post) => Number.parseInt(String(carriageNo)) <= carriages
  return { postA: postA.filter(fits), postB: postB.filter(fits) }
}

/** The tasks whose rosters can be taken over. A train set that comes in more than once is told apart by the day. */
export function rosterChoices(tasks: readonly Task[]): { label: string; value: number | string }[] {
  const times = new Map<string, number>()
  for (const { emuId } of tasks) times.set(emuId, (times.get(emuId) ?? 0) + 1)
  return tasks.map(({ id, emuId, planDate }) => ({ label: times.get(emuId)! > 1 ? `${emuId}（${planDate}）` : emuId, value: id }))
}

/** Puts the person in charge of the carriage, in place of whoever was before. */
export function assigned(posts: readonly Post[], carriageNo: number | string, { userId, userName }: Person): Post[] {
  const isTaken = posts.some(post => sameCarriage(post.carriageNo, carriageNo))
  if (!isTaken) return [...posts, { carriageNo, userId, userName }]
  return posts.map(post => (sameCarriage(post.carriageNo, carriageNo) ? { ...post, userId, userName } : post))
}
