import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = join(dirname(fileURLToPath(import.meta.url)), '..')

/** The shared rooms by their short name, as tsconfig.json has it for the compiler. */
export const rooms = { '@': join(root, 'src') }
