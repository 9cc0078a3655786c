import { existsSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import type { InlineConfig, Plugin } from 'vite'
import { catalogue } from '../src/apps/catalogue'
import { logPlaces } from './log-places'

export const root = join(dirname(fileURLToPath(import.meta.url)), '..')

/** What the start page of a mini-app says before its program runs. */
export interface Opening {
  title: string
  accent: string
}

const sourceOf = (name: string) => join(root, 'src/apps', name, 'app.ts')

/** The mini-apps that have pages to show, in the order of the catalogue. */
export const builtMiniApps = () => catalogue.filter(({ name }) => existsSync(join(dirname(sourceOf(name)), 'pages')))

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
    resolve: { alias: { 'mini-app': source } },
    build: {
      outDir,
      emptyOutDir: true,
      target: ['chrome111', 'safari16.4'],
      assetsInlineLimit: 4096,
      chunkSizeWarningLimit: 2000,
      reportCompressedSize: false
    }
  }
}

function openingOf(name: string): Opening {
  const entry = catalogue.find(entry => entry.name === name)
  if (!entry) throw new Error(`No mini-app ${name}`)
  return entry
}

/** Fills the start page, and has the browser fetch the entry page's code together with the program. */
function startPage(source: string, { title, accent }: Opening): Plugin {
  let entryPage: string | undefined
  return {
    name: 'start-page',
    buildEnd() {
      // The page table names the entry page first.
      const from = [source, ...(this.getModuleInfo(source)?.importedIds ?? [])]
      entryPage = from.flatMap(id => this.getModuleInfo(id)?.dynamicallyImportedIds ?? []).find(id => id.includes('/pages/'))
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle }) {
        const text = title.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
        const chunks = Object.values(bundle ?? {}).filter(item => item.type === 'chunk')
        const entry = chunks.find(chunk => entryPage && chunk.facadeModuleId === entryPage)
        const files = entry ? [entry.fileName, ...entry.imports] : []
        const styles = files.flatMap(file => [...(chunks.find(chunk => chunk.fileName === file)?.viteMetadata?.importedCss ?? [])])
        const preload = [
          ...files.map(file => ({ rel: 'modulepreload', crossorigin: true, href: `./${file}` })),
          ...styles.map(file => ({ rel: 'preload', as: 'style', crossorigin: true, href: `./${file}` }))
        ].filter(({ href }) => !html.includes(href))
        return {
          html: html.replaceAll('<!--title-->', text),
          tags: [
            { tag: 'style', injectTo: 'head', children: `:root{--accent:${accent}}` },
            ...preload.map(attrs => ({ tag: 'link', injectTo: 'head' as const, attrs }))
          ]
        }
      }
    }
  }
}
