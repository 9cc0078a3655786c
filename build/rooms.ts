import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = join(dirname(fileURLToPath(import.meta.url)), '..')

/** Import aliases for the shared rooms, as in tsconfig.json. */
export const rooms = { '@': join(root, 'src') }
