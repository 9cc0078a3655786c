import { buildAll } from './builds'

/** For the tests: they then find every program ready, and each error stands here once. */
const errors = await buildAll()
for (const { message } of errors) console.error(message)
process.exitCode = errors.length ? 1 : 0
