/*
 * Runs the simulator as one local web server: the host page, the mini-app pages, their built files
 * and the back ends share an address. A page request first waits for its build and then reads the
 * resulting index.html, while static files come from the `.simulator` folder. Mini-app pages also
 * get the settings and script of the simulated phone. The host check is registered before the
 * routes, since Hono runs handlers in that order.
 */
import { mkdirSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { serve, type HttpBindings } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { root } from '../build/paths'
import { backEnd } from './back-end'
import type { Builds } from './builds'
import { ownHost } from './guard'
import { phoneSettings, samples } from './samples'
import { services, users } from './services'

export interface Simulator {
  address: string
  close(): void
}

const THIS_MACHINE = '127.0.0.1'

/** Serves the host page, the mini-apps and the back ends. Only this machine can connect, unless `host` is its network address. */
export function startSimulator(port: number, builds: Builds, host = THIS_MACHINE): Promise<Simulator> {
  const app = new Hono<{ Bindings: HttpBindings }>()
  app.use(ownHost(host))

  app.get('/', async context => context.html(await startPage('host')))
  app.get('/samples', context => context.json(samples()))
  app.get('/apps/:name/', async context => {
    const name = context.req.param('name')
    // Escaping "<" keeps a "</script>" inside a sample text from ending the script element;
    // JavaScript reads the escape as the same character.
    const settings = JSON.stringify(phoneSettings(name)).replaceAll('<', '\\u003c')
    const phone = `<script>window.phoneSettings = ${settings}</script><script type="module" src="/host/phone.js"></script>`
    const [page] = await Promise.all([startPage(name), builds('host')])
    // A replacement function is used because "$" sequences in a replacement string would be
    // interpreted. The settings script stands first, so they exist when the phone's module runs.
    return context.html(page.replace('<head>', () => `<head>${phone}`))
  })
  // The trailing slash makes the page's relative addresses resolve below its own folder; the query
  // is kept.
  app.get('/apps/:name', context => context.redirect(`${context.req.path}/${new URL(context.req.url).search}`))

  app.get('/favicon.ico', context => context.body(null, 204))

  const folders = join(root, '.simulator')
  mkdirSync(folders, { recursive: true })
  app.get('/apps/*', serveStatic({ root: folders, rewriteRequestPath: path => path.replace('/apps', '') }))
  app.get('/host/*', serveStatic({ root: folders }))
  app.route('/', backEnd(services, users))

  app.onError((error, context) => {
    console.error(error.message)
    return context.html(brokenPage(error), 500)
  })

  async function startPage(name: string): Promise<string> {
    return readFile(join(await builds(name), 'index.html'), 'utf8')
  }

  return new Promise((resolve, reject) => {
    // Resolves only once the server listens, with the port actually in use. A failure before that,
    // such as a taken port, rejects the promise.
    const server = serve({ fetch: app.fetch, port, hostname: host }, info => resolve({
      address: `http://${host === THIS_MACHINE ? 'localhost' : host}:${info.port}`,
      close: () => void server.close()
    }))
    server.on('error', reject)
  })
}

const brokenPage = (error: Error) => `<!doctype html><meta charset="utf-8"><title>构建失败</title>
<body style="margin:0;padding:24px;background:#fff5f5;color:#5f1414;font:14px/1.6 system-ui">
<h1 style="font-size:18px">构建失败</h1><pre style="white-space:pre-wrap;overflow-wrap:anywhere">${
  error.message.replace(/\u001b\[[\d;]*m/g, '').replaceAll('&', '&amp;').replaceAll('<', '&lt;')
}</pre>`
