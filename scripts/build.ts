/*
 * Empties dist, then builds the catalogue's mini-apps one after another, each into a folder of its
 * own name.
 */
import { rmSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'vite'
import { catalogue } from '@/apps/catalogue'
import { miniAppConfig } from '../build/mini-app'
import { root } from '../build/paths'

/** Builds every mini-app for release, with the settings from the environment. */
const dist = join(root, 'dist')
rmSync(dist, { recursive: true, force: true })
for (const { name, title } of catalogue) {
  console.log(`dist/${name}  ${title}`)
  // A failed build sets the exit code, and the loop goes on to the next.
  await build(miniAppConfig(name, join(dist, name))).catch(error => {
    console.error((error as Error).message)
    process.exitCode = 1
  })
}
