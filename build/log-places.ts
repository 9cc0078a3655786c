import { relative } from 'node:path'
import type { Plugin } from 'vite'

/** Adds the place in the source to each log statement, so that every log line ends with it. */
export function logPlaces(root: string): Plugin {
  return {
    name: 'log-places',
    enforce: 'pre',
    transform(code, id) {
      // Ids with "?" are parts of a component that was already transformed as a whole.
      if (!/^[^?]+\.(ts|vue)$/.test(id) || id.includes('node_modules') || !code.includes('log.')) return
      const place = relative(root, id)
      const lines = code.split('\n').map((line, index) =>
        line.replace(/(?<![.\w$])log\.(write|error)\(/g, `log.$1At('${place}:${index + 1}', `))
      return { code: lines.join('\n'), map: null }
    }
  }
}
