import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { currentBuild } from '../simulator/builds'

/** Builds each mini-app only once for the whole run, when a test first opens it. The workers request builds here. */
export default async function startBuilds(): Promise<() => void> {
  const built = new Map<string, Promise<string>>()
  const server = createServer(async (request, response) => {
    const name = request.url!.slice(1)
    if (!built.has(name)) built.set(name, currentBuild(name))
    try {
      response.end(await built.get(name))
    } catch (error) {
      response.writeHead(500).end((error as Error).message)
    }
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  process.env.BUILDS = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  return () => void server.close()
}
