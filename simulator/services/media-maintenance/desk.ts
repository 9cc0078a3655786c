import * as kit from '../../framework'
import { personOf, type Person } from './samples/organisation'

/** The caller, with their record in the organisation. */
export interface Caller extends kit.Caller {
  person: Person
}

type Ask = typeof kit.post

/** Unlike other mini-apps, this one sends null only if its types say so. */
const withPerson = (ask: Ask) =>
  <Input extends object = object>(path: string, work: (input: Partial<Input>, caller: Caller) => unknown): kit.Route =>
    ask<object>(path, (input, caller) => work(input as Partial<Input>, { ...caller, person: personOf(caller.user.userId)! }))

export const get = withPerson(kit.get)
export const post = withPerson(kit.post)

export const needRight = ({ need }: Caller, key: string): void => need(`assistant:railwayMediaInspect:${key}`)
