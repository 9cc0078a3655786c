import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = join(dirname(fileURLToPath(import.meta.url)), '..')

/** The import alias, as in tsconfig.json. */
export const alias = { '@': join(root, 'src') }
