import { expect, it } from 'vitest'
import { currentBuild } from './builds'

it.each(['../dist/depot-tasks', 'host/..', ''])('builds and serves no folder %j', async name => {
  await expect(currentBuild(name)).rejects.toThrow('No mini-app')
})
