/*
 * Runs the checks as child processes side by side and sums up their results. Each step goes
 * through run, which prints a line for it and adds its name to the shared list failed. The two
 * test runners also write JSON reports into a temporary folder, and these are read for the totals
 * once all steps have ended. The exit code depends on that list and not on the totals, so a lint
 * error alone gives 1.
 */
import { spawn } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { root } from '../build/paths'
import { findChromium } from './chromium'

/** Runs all checks: types, lint, unit tests, the builds and the end-to-end tests. */

const results = mkdtempSync(join(tmpdir(), 'staff-mini-apps-'))
const unitResult = join(results, 'unit.json')
const endToEndResult = join(results, 'end-to-end.json')
const failed: string[] = []

interface Step {
  name: string
  command: string
  env?: Record<string, string>
  /** Shows the output while it runs, and not only if it fails. */
  live?: boolean
}

async function run({ name, command, env, live }: Step): Promise<boolean> {
  const start = Date.now()
  const child = spawn(command, {
    cwd: root,
    shell: true,
    env: { ...process.env, ...env },
    stdio: live ? ['ignore', 'inherit', 'inherit'] : ['ignore', 'pipe', 'pipe']
  })
  let output = ''
  // A live step inherits the terminal, so both streams are null and output stays empty.
  for (const stream of [child.stdout, child.stderr]) stream?.on('data', (text: Buffer) => (output += text))
  // Both events resolve: close with the exit code, or null after a signal, and error with an
  // Error. Only 0 passes, and no failing step rejects and cuts the others short.
  const code = await new Promise(resolve => child.on('close', resolve).on('error', resolve))
  const passed = code === 0
  if (!passed) {
    failed.push(name)
    console.log(output)
  }
  console.log(`${passed ? '✓' : '✗'} ${name} (${Math.round((Date.now() - start) / 1000)} s)`)
  return passed
}

async function provideChromium(): Promise<boolean> {
  if (findChromium()) return true
  console.log('No Chromium here: installing the one of the system …')
  const installed = await run({
    name: 'Chromium',
    command: 'apt-get update && apt-get install -y --no-install-recommends chromium-headless-shell fonts-noto-cjk',
    env: { DEBIAN_FRONTEND: 'noninteractive' }
  })
  if (!installed) console.log('Install Chromium yourself, or name its program in the setting CHROMIUM.')
  return installed
}

const bin = (name: string) => join(root, 'node_modules/.bin', name)

/** Tests the builds served by the simulator. They differ from a release only in their settings. */
async function runEndToEnd() {
  // The browser and the builds are prepared at the same time. If either fails, run has already
  // noted it in failed, so returning is enough.
  const [browser, built] = await Promise.all([provideChromium(), run({ name: 'builds', command: 'node scripts/run.mjs simulator/build-all.ts' })])
  if (!browser || !built) return
  await run({
    name: 'end-to-end tests',
    // A busy machine may fail a test now and then. The report lists the tests that needed a retry.
    command: `"${bin('playwright')}" test --workers=75% --retries=2 --forbid-only --reporter=list,json`,
    env: { PLAYWRIGHT_JSON_OUTPUT_FILE: endToEndResult },
    live: true
  })
}

console.log('Checking types, lint, unit tests, builds and, in a browser, the mini-apps …')
await Promise.all([
  run({ name: 'types', command: `"${bin('vue-tsc')}" --noEmit -p .` }),
  run({ name: 'lint', command: `"${bin('eslint')}" .` }),
  run({ name: 'unit tests', command: `"${bin('vitest')}" run --reporter=default --reporter=json --outputFile.json="${unitResult}"` }),
  runEndToEnd()
])

/**
 * A report that is missing or unreadable counts as no tests, as when the end-to-end tests were
 * skipped after a failed build.
 */
function counts<Result>(file: string, read: (result: Result) => [passed: number, failed: number]): [number, number] {
  try {
    return read(JSON.parse(readFileSync(file, 'utf8')) as Result)
  } catch {
    return [0, 0]
  }
}

const unit = counts<{ numPassedTests: number; numFailedTests: number }>(unitResult, result => [result.numPassedTests, result.numFailedTests])
/**
 * Flaky tests passed on a retry and count as passed: 40 expected, 2 flaky and 1 unexpected give 42
 * and 1.
 */
const endToEnd = counts<{ stats: { expected: number; flaky: number; unexpected: number } }>(endToEndResult, ({ stats }) =>
  [stats.expected + stats.flaky, stats.unexpected])
rmSync(results, { recursive: true, force: true })

if (failed.length) console.log(`\nNot in order: ${failed.join(', ')}`)
console.log(`\n${unit[0] + endToEnd[0]} passed, ${unit[1] + endToEnd[1]} failed`)
process.exitCode = failed.length ? 1 : 0
