import { readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import vue from '@vitejs/plugin-vue'
import type { InlineConfig, Plugin, Rolldown } from 'vite'
import { catalogue } from '../src/apps/catalogue'
import { logPlaces } from './log-places'
import { alias, root } from './paths'

/** The title and colour that a mini-app's start page shows before the program runs. */
export interface Opening {
  title: string
  accent: string
}

/** The accent and its shades. Web views before 2023 can't mix colours themselves. */
function accents(accent: string): string {
  const mixed = (share: number, other: number) => accent.replace(/\w\w/g, part =>
    Math.round(parseInt(part, 16) * share + other * (1 - share)).toString(16).padStart(2, '0'))
  return `--accent:${accent};--accent-dark:${mixed(0.8, 0)};--accent-light:${mixed(0.82, 255)};--accent-soft:${mixed(0.1, 255)}`
}

const sourceOf = (name: string) => join(root, 'src/apps', name, 'app.ts')

/**
 * On a weak network each file costs more than its size, and any of them can get lost. So everything the first screen needs
 * is one file, and what later pages share is another. A page then needs four files instead of up to sixty.
 */
const codeSplitting: Rolldown.OutputOptions['codeSplitting'] = {
  groups: [
    { name: 'start', tags: ['$initial'], priority: 2 },
    // Charts come with a library of their own, and some first screens need them.
    { name: 'shared', test: /[\\/]src[\\/](?!components[\\/]charts)/, minShareCount: 2, priority: 1 }
  ]
}

/** The build configuration of a mini-app: a folder that any static server or the host's web view can open. */
export function miniAppConfig(name: string, outDir: string, source = sourceOf(name), opening: Opening = openingOf(name)): InlineConfig {
  return {
    configFile: false,
    root: join(root, 'src'),
    base: './',
    envDir: root,
    envPrefix: 'APP_',
    logLevel: 'warn',
    plugins: [logPlaces(root), vue(), startPage(source, opening), fileLoader],
    resolve: { alias: { ...alias, 'mini-app': source } },
    build: {
      outDir,
      emptyOutDir: true,
      target: ['chrome92', 'safari15.4'],
      assetsInlineLimit: 4096,
      modulePreload: { polyfill: false },
      chunkSizeWarningLimit: 2000,
      reportCompressedSize: false,
      rolldownOptions: { checks: { bundlerTimings: false }, output: { codeSplitting } }
    }
  }
}

/** Puts our own loader of page files in place of Vite's. */
const fileLoader: Plugin = {
  name: 'file-loader',
  enforce: 'pre',
  load: {
    filter: { id: /vite\/preload-helper/ },
    handler: () => ({ code: readFileSync(join(root, 'src/platform/loadFiles.ts'), 'utf8'), moduleType: 'ts' })
  }
}

function openingOf(name: string): Opening {
  const entry = catalogue.find(entry => entry.name === name)
  if (!entry) throw new Error(`No mini-app ${name}`)
  return entry
}

/**
 * Fills the start page. The entry page is bundled with the program, since each further file costs more than its size on a
 * weak network.
 */
function startPage(source: string, { title, accent }: Opening): Plugin {
  return {
    name: 'start-page',
    config: () => ({
      // No component uses the Options API. Saves 2 KiB.
      define: { __VUE_OPTIONS_API__: 'false' },
      build: { rolldownOptions: { checks: { ineffectiveDynamicImport: false } } }
    }),
    transform: {
      filter: { id: /src\/main\.ts$/ },
      async handler(code) {
        const program = await this.load({ id: source })
        const tables = [program, ...await Promise.all(program.importedIds.map(id => this.load({ id })))]
        // The entry page comes first in the page table.
        const entryPage = tables.flatMap(({ dynamicallyImportedIds }) => dynamicallyImportedIds).find(id => id.includes('/pages/'))
        return entryPage ? { code: `import ${JSON.stringify(entryPage)}\n${code}`, map: null } : undefined
      }
    },
    transformIndexHtml(html) {
      const text = title.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
      const page = html.replaceAll('<!--title-->', text).replace('<html', `<html style="${accents(accent)}"`)
      // Without comments and indentation.
      return page.replace(/^ +(\/[/*] .*\n)?/gm, '')
    },
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
        const program = chunks.find(({ isEntry }) => isEntry)!
        // With this hint, browsers compile the whole program while it is loading, and not piece by piece before the first frame.
        program.code = `//# allFunctionsCalledOnLoad\n${program.code}`

        // Inline the program's styles, since the network is idle until the program is requested.
        let styles = ''
        const page = bundle['index.html'] as Rolldown.OutputAsset
        const rest = String(page.source).replace(/ *<link rel="stylesheet"[^>]*href="\.\/([^"]*)">\n/g, (_, name: string) => {
          styles += String((bundle[name] as Rolldown.OutputAsset).source).trim()
          delete bundle[name]
          // Pages refer to the files they need, and load those that are missing.
          for (const chunk of chunks) chunk.code = chunk.code.replaceAll(basename(name), basename(program.fileName))
          return ''
        })
        // After the opening screen, so that it is shown without waiting for the styles.
        page.source = rest.replace(/ *<\/body>/, end => `    <style>${styles}</style>\n${end}`)
      }
    }
  }
}
