/*
 * Loads the default export of each folder's index.ts when this module is first imported, and
 * collects the services with their users and codes into three shared lists.
 */
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { root } from '../../build/paths'
import type { SampleCode, SampleUser, Service } from '../framework/service'

/** Every back-end service, found by its folder. */
export const services: Service[] = []
export const users: SampleUser[] = []
export const codes: SampleCode[] = []

const folders = readdirSync(join(root, 'simulator/services'), { withFileTypes: true }).filter(entry => entry.isDirectory())
for (const { name } of folders) {
  const { default: service } = await import(`./${name}/index.ts`) as { default: Service }
  // Spread first, so it is a default: a user or code that names its own miniApps replaces the
  // folder name.
  const ownMiniApp = { miniApps: [name] }
  services.push(service)
  users.push(...(service.users ?? []).map(user => ({ ...ownMiniApp, ...user })))
  codes.push(...(service.codes ?? []).map(code => ({ ...ownMiniApp, ...code })))
}
