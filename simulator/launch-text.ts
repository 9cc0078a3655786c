import type { SampleUser } from './service'

/** What the staff app hands over when this user starts a mini-app. */
export const launchTextOf = (user: SampleUser, fields: Record<string, unknown> = {}): string =>
  JSON.stringify({ token: user.token, environment: 'product', ...user.launch, ...fields })

/** Who starts a mini-app when nobody is chosen. */
export const defaultUser = (users: SampleUser[], miniApp: string): SampleUser | undefined =>
  users.find(user => user.miniApps.includes(miniApp)) ?? users.find(user => user.permissions.includes('*:*:*'))
