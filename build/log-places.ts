import { relative } from 'node:path'
import type { Plugin } from 'vite'

/** Gives every log statement its own place in the source, which it writes behind its line. */
export function logPlaces(root: string): Plugin {
  return {
    name: 'log-places',
    enforce: 'pre',
    transform(code, id) {
      // What has a "?" is a part of a component, which has been through here as a whole.
      if (!/^[^?]+\.(ts|vue)$/.test(id) || id.includes('node_modules') || !code.includes('log.')) return
      const place = relative(root, id)
      const lines = code.split('\n').map((line, index) =>
        line.replace(/(?<![.\w$])log\.(write|error)\(/g, `log.$1At('${place}:${index + 1}', `))
      return { code: lines.join('\n'), map: null }
    }
  }
}
