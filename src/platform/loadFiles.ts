/** The files that are there or on their way. This one is the program itself, which also contains the styles of the first screen. */
const files = new Map<string, Promise<unknown>>([[import.meta.url, Promise.resolve()]])

const loadStyles = (href: string) => new Promise((resolve, reject) =>
  document.head.append(Object.assign(document.createElement('link'), { rel: 'stylesheet', href, onload: resolve, onerror: reject })))

/** The browser keeps the program for the import. */
async function fetchProgram(url: string) {
  const reply = await fetch(url)
  if (reply.status >= 400) throw new Error(`${reply.status} ${url}`)
  await reply.blob()
}

/**
 * Loads the files that a page needs, then imports it. The build calls this for each `import()`, in place of Vite's own loader.
 *
 * Most web views never load a module again once an import of it has failed: a page whose file was lost on a weak network would
 * stay closed until the next start. So it is only imported when its files have arrived.
 */
export async function __vitePreload<Module>(importModule: () => Promise<Module>, names: string[] = [], base?: string): Promise<Module> {
  await Promise.all(names.map(name => {
    const { href } = new URL(name, base)
    const loading = files.get(href) ?? (href.endsWith('.css') ? loadStyles : fetchProgram)(href)
    files.set(href, loading)
    loading.catch(() => files.delete(href))
    return loading
  }))
  return importModule()
}
