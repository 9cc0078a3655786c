import { catalogue } from '@/apps/catalogue'
import type { SampleUser } from './framework/service'
import { codes, users } from './services'

/** Who uses a mini-app, its default user first. Those who name no mini-app stand in where there is nobody else. */
export function usersOf(miniApp: string): SampleUser[] {
  const own = users.filter(user => user.miniApps.includes(miniApp))
  return own.length ? own : users.filter(user => !user.miniApps.length)
}

export const userWith = (token: string): SampleUser | undefined => users.find(user => user.token === token)

/** What the staff app hands over when this user starts a mini-app. */
export const launchTextOf = (user: SampleUser, fields: Record<string, unknown> = {}, indent?: number): string =>
  JSON.stringify({ token: user.token, environment: 'product', ...user.launch, ...fields }, null, indent)

/** What the phone's script finds in a mini-app's page. */
export const phoneSettings = (miniApp: string) => ({
  miniApp,
  launchText: launchTextOf(usersOf(miniApp)[0]!),
  /** Of everybody who uses it, by login. */
  userIds: Object.fromEntries(usersOf(miniApp).map(({ token, user }) => [token, user.userId])),
  codes: codes.filter(code => code.miniApps.includes(miniApp)).map(({ label, text }) => ({ label, text: typeof text === 'function' ? text() : text }))
})
export type PhoneSettings = ReturnType<typeof phoneSettings>

/** What the host page offers. */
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
