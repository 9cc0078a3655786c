/** A page may stand under another name of this machine. */
const forAll = { 'Access-Control-Allow-Origin': '*' }

/** Uploaded files, kept while the simulator runs. Each is also served in a small form, its address followed by "_200". */
export function fileStore() {
  const files = new Map<string, File>()
  return {
    /** Gives the name under which the file is served. */
    keep(file: File): string {
      const name = `${crypto.randomUUID()}${file.name.match(/\.\w+$/)?.[0] ?? ''}`
      files.set(name, file)
      return name
    },
    serve(name: string): Response {
      const file = files.get(name.replace(/_200$/, ''))
      if (!file) return new Response('no such file', { status: 404 })
      return new Response(file, { headers: { 'Content-Type': file.type || 'application/octet-stream', ...forAll } })
    }
  }
}

/** A sample picture, drawn from its caption. */
export function drawnPicture(name: string): Response {
  const caption = name.replace(/_200$/, '').replace(/\.svg$/, '')
  const text = caption.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 600"><rect width="800" height="600" fill="#8fa3b5"/><text x="400" y="300" font-size="40" fill="white" text-anchor="middle">${text}</text></svg>`
  return new Response(svg, { headers: { 'Content-Type': 'image/svg+xml', ...forAll } })
}
