import { basename, join } from 'node:path'
import vue from '@vitejs/plugin-vue'
import type { InlineConfig, Plugin, Rolldown } from 'vite'
import { catalogue } from '../src/apps/catalogue'
import { logPlaces } from './log-places'
import { rooms, root } from './rooms'

/** What the start page of a mini-app says before its program runs. */
export interface Opening {
  title: string
  accent: string
}

const sourceOf = (name: string) => join(root, 'src/apps', name, 'app.ts')

/**
 * On a weak network each file costs more than its size, and any of them can get lost. So what the first screen needs is
 * one file, and what later pages share is another: a page comes with four, where it had up to sixty.
 */
const codeSplitting: Rolldown.OutputOptions['codeSplitting'] = {
  groups: [
    { name: 'start', tags: ['$initial'], priority: 2 },
    // Charts bring a library of their own, and stand on some first screens.
    { name: 'shared', test: /[\\/]src[\\/](?!components[\\/]charts)/, minShareCount: 2, priority: 1 }
  ]
}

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
      modulePreload: { polyfill: false },
      chunkSizeWarningLimit: 2000,
      reportCompressedSize: false,
      rolldownOptions: { checks: { bundlerTimings: false }, output: { codeSplitting } }
    }
  }
}

function openingOf(name: string): Opening {
  const entry = catalogue.find(entry => entry.name === name)
  if (!entry) throw new Error(`No mini-app ${name}`)
  return entry
}

/**
 * Fills the start page. The entry page is part of the program: on a weak network, each further file costs more than its
 * size, and so it stands in the first frame.
 */
function startPage(source: string, { title, accent }: Opening): Plugin {
  return {
    name: 'start-page',
    config: () => ({
      // No screen is written in the older form of components: two KiB less to load.
      define: { __VUE_OPTIONS_API__: 'false' },
      build: { rolldownOptions: { checks: { ineffectiveDynamicImport: false } } }
    }),
    transform: {
      filter: { id: /src\/main\.ts$/ },
      async handler(code) {
        const program = await this.load({ id: source })
        const tables = [program, ...await Promise.all(program.importedIds.map(id => this.load({ id })))]
        // The page table names the entry page first.
        const entryPage = tables.flatMap(({ dynamicallyImportedIds }) => dynamicallyImportedIds).find(id => id.includes('/pages/'))
        return entryPage ? { code: `import ${JSON.stringify(entryPage)}\n${code}`, map: null } : undefined
      }
    },
    transformIndexHtml(html) {
      const text = title.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
      return html.replaceAll('<!--title-->', text).replace('<html', `<html style="--accent:${accent}"`)
    },
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
        const program = chunks.find(({ isEntry }) => isEntry)!
        // Browsers that know this line compile the program while it is still arriving, not piece by piece before the first frame.
        program.code = `//# allFunctionsCalledOnLoad\n${program.code}`

        // The program's styles come in the start page: the network is idle while the program is being asked for.
        let styles = ''
        const page = bundle['index.html'] as Rolldown.OutputAsset
        const rest = String(page.source).replace(/ *<link rel="stylesheet"[^>]*href="\.\/([^"]*)">\n/g, (_, name: string) => {
          styles += String((bundle[name] as Rolldown.OutputAsset).source).trim()
          delete bundle[name]
          // Pages name the files that they need, and load what is missing.
          for (const chunk of chunks) chunk.code = chunk.code.replaceAll(basename(name), basename(program.fileName))
          return ''
        })
        // Behind the opening, so that it shows without waiting for them.
        page.source = rest.replace(/ *<\/body>/, end => `    <style>${styles}</style>\n${end}`)
      }
    }
  }
}
