import { drawPicture } from './pictures'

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

export const drawnPicture = (name: string): Response =>
  new Response(drawPicture(name.replace(/_200$/, '').replace(/\.svg$/, '')), { headers: { 'Content-Type': 'image/svg+xml', ...forAll } })
