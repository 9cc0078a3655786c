import { catalogue } from '@/apps/catalogue'
import type { SampleUser } from './framework/service'
import { codes, users } from './services'

/** The sample users of a mini-app, its default first. Users assigned to no mini-app fill in if it has none of its own. */
export function usersOf(miniApp: string): SampleUser[] {
  const own = users.filter(user => user.miniApps.includes(miniApp))
  return own.length ? own : users.filter(user => !user.miniApps.length)
}

export const userWith = (token: string): SampleUser | undefined => users.find(user => user.token === token)

/** The launch text with which the staff app starts a mini-app for this user. */
export const launchTextOf = (user: SampleUser, fields: Record<string, unknown> = {}, indent?: number): string =>
  JSON.stringify({ token: user.token, environment: 'product', ...user.launch, ...fields }, null, indent)

/** The settings for the phone's script in a mini-app's page. */
export const phoneSettings = (miniApp: string) => ({
  miniApp,
  launchText: launchTextOf(usersOf(miniApp)[0]!),
  /** The ids of all users of the mini-app, by token. */
  userIds: Object.fromEntries(usersOf(miniApp).map(({ token, user }) => [token, user.userId])),
  codes: codes.filter(code => code.miniApps.includes(miniApp)).map(({ label, text }) => ({ label, text: typeof text === 'function' ? text() : text }))
})
export type PhoneSettings = ReturnType<typeof phoneSettings>

/** The mini-apps and users for the host page. */
export function samples() {
  return catalogue.map(entry => ({
    ...entry,
    codes: phoneSettings(entry.name).codes,
    users: usersOf(entry.name).map(sample => ({
      name: sample.user.userName,
      role: sample.role,
      does: sample.does,
      launchText: launchTextOf(sample, {}, 2)
    }))
  }))
}
export type SampleMiniApp = ReturnType<typeof samples>[number]
