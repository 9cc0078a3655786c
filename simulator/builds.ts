import { cpSync, existsSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs'
import { join } from 'node:path'
import vue from '@vitejs/plugin-vue'
import { build, type InlineConfig } from 'vite'
import { catalogue } from '@/apps/catalogue'
import { settings } from './settings'
import { miniAppConfig, type Opening } from '../build/mini-app'
import { alias, root } from '../build/paths'

/** Returns the folder of a built program, after building it again if its sources have changed. */
export type Builds = (name: string) => Promise<string>

interface Program {
  config(outDir: string): InlineConfig
  /** The files and folders it is built from. */
  sources: string[]
}

/** Programs that aren't in the catalogue: the platform's test app and the component gallery. */
const extras: Record<string, Opening & { source: string }> = {
  trial: { source: 'tests/mini-app', title: '试验', accent: '#1a5fd0' },
  kit: { source: 'simulator/kit', title: '组件一览', accent: '#1a5fd0' }
}

const common = ['build', 'package-lock.json', 'simulator/settings.ts', ...readdirSync(join(root, 'src')).filter(name => name !== 'apps').map(name => `src/${name}`), 'src/apps/catalogue.ts']

function program(name: string): Program {
  if (name === 'host') return { config: standInHost, sources: ['simulator/host', 'simulator/phone', 'package-lock.json'] }
  const extra = extras[name]
  // The name comes from a URL and becomes a path.
  if (!extra && !catalogue.some(entry => entry.name === name)) throw new Error(`No mini-app ${name}`)
  const folder = extra?.source ?? `src/apps/${name}`
  return {
    config: outDir => miniAppConfig(name, outDir, join(root, folder, 'app.ts'), extra),
    sources: [folder, ...common]
  }
}

/** Builds the host page, and the script that plays the phone in every mini-app's page. */
const standInHost = (outDir: string): InlineConfig => ({
  configFile: false,
  root: join(root, 'simulator/host'),
  base: '/host/',
  logLevel: 'warn',
  plugins: [vue()],
  resolve: { alias },
  build: {
    outDir,
    emptyOutDir: true,
    reportCompressedSize: false,
    rolldownOptions: {
      checks: { bundlerTimings: false },
      input: { index: join(root, 'simulator/host/index.html'), phone: join(root, 'simulator/phone/index.ts') },
      output: { entryFileNames: chunk => (chunk.name === 'phone' ? 'phone.js' : 'assets/[name]-[hash].js') }
    }
  }
})

const sampleSettings = Object.fromEntries(Object.entries(settings).map(([name, value]) => [`import.meta.env.${name}`, JSON.stringify(value)]))

const folderOf = (name: string) => join(root, '.simulator', name)

/** The latest change in a file or folder. A removed file changes the time of its folder. */
function newest(path: string): number {
  const entry = statSync(path)
  if (!entry.isDirectory()) return entry.mtimeMs
  return Math.max(entry.mtimeMs, ...readdirSync(path).filter(name => !name.endsWith('.test.ts')).map(name => newest(join(path, name))))
}

function upToDate(name: string): boolean {
  const { sources } = program(name)
  const start = join(folderOf(name), 'index.html')
  return existsSync(start) && sources.every(path => newest(join(root, path)) <= statSync(start).mtimeMs)
}

async function buildProgram(name: string): Promise<void> {
  const started = new Date()
  const fresh = `${folderOf(name)}.${process.pid}`
  try {
    // Ignore this machine's environment: the simulator's mini-apps talk to the simulator.
    await build({ ...program(name).config(fresh), envDir: false, envPrefix: 'SIMULATOR_', define: sampleSettings })
    publish(fresh, folderOf(name), started)
  } finally {
    rmSync(fresh, { recursive: true, force: true })
  }
}

const HOUR = 3_600_000

/** Keeps open pages working: the start page is replaced last, and old files are deleted after an hour. */
function publish(from: string, to: string, time: Date): void {
  const start = join(to, 'index.html')
  renameSync(join(from, 'index.html'), `${from}.html`)
  cpSync(from, to, { recursive: true })
  utimesSync(`${from}.html`, time, time)
  renameSync(`${from}.html`, start)

  const assets = join(to, 'assets')
  for (const file of readdirSync(assets)) {
    const old = statSync(join(assets, file)).mtimeMs < Date.now() - HOUR
    if (old && !existsSync(join(from, 'assets', file))) rmSync(join(assets, file))
  }
}

const running = new Map<string, Promise<string>>()
let last: Promise<unknown> = Promise.resolve()

/** Builds a program if it is older than its sources. Only one build runs at a time. */
export const currentBuild: Builds = name => {
  const ready = running.get(name) ?? enqueue(async () => {
    if (!upToDate(name)) await buildProgram(name)
    return folderOf(name)
  }).finally(() => running.delete(name))
  running.set(name, ready)
  return ready
}

function enqueue<T>(action: () => Promise<T>): Promise<T> {
  const result = last.then(action)
  last = result.catch(() => {})
  return result
}

/** Builds every program and returns the errors of those that fail. */
export async function buildAll(): Promise<Error[]> {
  const errors: Error[] = []
  for (const name of ['host', ...catalogue.map(({ name }) => name), ...Object.keys(extras)]) {
    await currentBuild(name).catch(error => errors.push(error))
  }
  return errors
}
