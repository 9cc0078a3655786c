import { join } from 'node:path'
import vue from '@vitejs/plugin-vue'
import type { InlineConfig, Plugin } from 'vite'
import { catalogue } from '../src/apps/catalogue'
import { logPlaces } from './log-places'
import { rooms, root } from './rooms'

/** What the start page of a mini-app says before its program runs. */
export interface Opening {
  title: string
  accent: string
}

const sourceOf = (name: string) => join(root, 'src/apps', name, 'app.ts')

/** How one mini-app is built: a folder that any static server, or the host's web view, can open. */
export function miniAppConfig(name: string, outDir: string, source = sourceOf(name), opening: Opening = openingOf(name)): InlineConfig {
  return {
    configFile: false,
    root: join(root, 'src'),
    base: './',
    envDir: root,
    envPrefix: 'APP_',
    logLevel: 'warn',
    plugins: [logPlaces(root), vue(), startPage(source, opening)],
    resolve: { alias: { ...rooms, 'mini-app': source } },
    build: {
      outDir,
      emptyOutDir: true,
      target: ['chrome111', 'safari16.4'],
      assetsInlineLimit: 4096,
      chunkSizeWarningLimit: 2000,
      reportCompressedSize: false,
      rolldownOptions: { checks: { bundlerTimings: false } }
    }
  }
}

function openingOf(name: string): Opening {
  const entry = catalogue.find(entry => entry.name === name)
  if (!entry) throw new Error(`No mini-app ${name}`)
  return entry
}

/**
 * Fills the start page. What the entry page needs beyond the program comes in one file, fetched together with the
 * program: on a weak network, each further file costs more than its size.
 */
function startPage(source: string, { title, accent }: Opening): Plugin {
  let entryPage: string | undefined
  let beyondProgram = new Set<string>()
  return {
    name: 'start-page',
    config: () => ({
      // No screen is written in the older form of components: two KiB less to load.
      define: { __VUE_OPTIONS_API__: 'false' },
      build: {
        rolldownOptions: {
          output: {
            codeSplitting: { groups: [{ name: 'entry-page', test: id => beyondProgram.has(id), includeDependenciesRecursively: false }] }
          }
        }
      }
    }),
    buildEnd() {
      const importsOf = (id: string) => this.getModuleInfo(id)?.importedIds ?? []
      const withImports = (id: string) => {
        const found = new Set([id])
        for (const module of found) importsOf(module).forEach(next => found.add(next))
        return found
      }
      // The page table names the entry page first.
      entryPage = [source, ...importsOf(source)].flatMap(id => this.getModuleInfo(id)?.dynamicallyImportedIds ?? []).find(id => id.includes('/pages/'))
      const program = withImports(join(root, 'src/main.ts'))
      beyondProgram = new Set([...(entryPage ? withImports(entryPage) : [])].filter(id => !program.has(id)))
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle }) {
        const text = title.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
        const page = Object.values(bundle ?? {}).find(item => item.type === 'chunk' && item.moduleIds.includes(entryPage!))
        const stylesheet = / *<link rel="stylesheet"[^>]*href="([^"]*)">\n?/g
        const styles = [
          ...[...html.matchAll(stylesheet)].map(([, href]) => href!),
          ...[...(page?.viteMetadata?.importedCss ?? [])].map(file => `./${file}`)
        ]
        const link = (rel: string, href: string) => ({ tag: 'link', attrs: { rel, crossorigin: true, href } })
        return {
          html: html.replaceAll('<!--title-->', text).replace('<html', `<html style="--accent:${accent}"`).replace(stylesheet, ''),
          tags: [
            ...(page ? [{ ...link('modulepreload', `./${page.fileName}`), injectTo: 'head' as const }] : []),
            // Behind the opening, so that it shows without waiting for them.
            ...styles.map(href => ({ ...link('stylesheet', href), injectTo: 'body' as const }))
          ]
        }
      }
    }
  }
}
