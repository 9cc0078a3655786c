/*
 * Compares the project's lock file with the one npm keeps inside node_modules, and runs npm ci if
 * they differ. It imports only Node's own modules, since it has to work before any package is
 * installed.
 */
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = join(dirname(fileURLToPath(import.meta.url)), '..')

/** Installs the packages if any is missing or differs from the lock file. */
export function installPackages() {
  const required = packagesIn('package-lock.json')
  const installed = existsSync(join(root, 'node_modules/.package-lock.json')) ? packagesIn('node_modules/.package-lock.json') : {}
  // The entry with the empty path is the project itself. Optional packages may be absent, as npm
  // leaves out those for other platforms.
  const complete = Object.entries(required).every(([path, { version, optional }]) => !path || optional || installed[path]?.version === version)
  if (complete) return
  console.log('Installing packages. This happens once, and again when they change; it takes about half a minute …')
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) {
    console.error('The packages could not be installed; npm says why above.')
    process.exit(1)
  }
}

const packagesIn = file => JSON.parse(readFileSync(join(root, file), 'utf8')).packages
