/*
 * Checks that currentBuild rejects names outside the catalogue before it builds or deletes
 * anything, since a name becomes part of a path.
 */
import { existsSync, mkdtempSync, renameSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import { expect, it } from 'vitest'
import { root } from '../build/paths'
import { currentBuild } from './builds'

it.each(['../dist/depot-tasks', 'host/..', ''])('refuses to build or serve the folder %j', async name => {
  await expect(currentBuild(name)).rejects.toThrow('No mini-app')
})

it('deletes nothing outside its own folders', async () => {
  const name = mkdtempSync(join(tmpdir(), 'beside-'))
  // A build's temporary folder is named after its target and the process id, and is deleted at the
  // end. This folder has just such a name.
  const folder = `${name}.${process.pid}`
  renameSync(name, folder)
  await expect(currentBuild(relative(join(root, '.simulator'), name))).rejects.toThrow('No mini-app')
  expect(existsSync(folder)).toBe(true)
  rmSync(folder, { recursive: true })
})
