/** Runs a TypeScript program of this project. Installs missing packages first. */
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { installPackages, root } from './packages.mjs'

installPackages()
const { register } = await import('tsx/esm/api')
register()
await import(pathToFileURL(join(root, process.argv[2])).href)
