import { expect, it } from 'vitest'
import { currentBuild } from './builds'

it.each(['../dist/depot-tasks', 'host/..', ''])('refuses to build or serve the folder %j', async name => {
  await expect(currentBuild(name)).rejects.toThrow('No mini-app')
})
