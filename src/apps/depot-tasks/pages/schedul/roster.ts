import type { Person, Post, Roster } from '../../endpoints'

type Side = keyof Roster
const sides: Side[] = ['postA', 'postB']
const sameCarriage = (a: unknown, b: unknown) => String(a) === String(b)

/** The roster's table: for each carriage the two persons who look after it. */
export const rowsOf = (carriages: readonly (number | string)[], roster: Roster) => carriages.map(carriageNo => ({
  carriageNo,
  cells: sides.map(side => ({ side, person: roster[side].find(post => sameCarriage(post.carriageNo, carriageNo)) }))
}))

/** A train set may have fewer carriages than the roster that it takes over. */
export const withinTrain = (posts: readonly Post[] | undefined, carriages: number): Post[] =>
  (posts ?? []).filter(({ carriageNo }) => Number.parseInt(String(carriageNo)) <= carriages)

/** Puts the person in charge of the carriage, in place of whoever was before. */
export function assigned(posts: readonly Post[], carriageNo: number | string, { userId, userName }: Person): Post[] {
  const isTaken = posts.some(post => sameCarriage(post.carriageNo, carriageNo))
  if (!isTaken) return [...posts, { carriageNo, userId, userName }]
  return posts.map(post => (sameCarriage(post.carriageNo, carriageNo) ? { ...post, userId, userName } : post))
}
