import { buildAll } from './builds'

/** Builds everything before the tests run, so that each build error is reported once. */
const errors = await buildAll()
for (const { message } of errors) console.error(message)
process.exitCode = errors.length ? 1 : 0
