import { Hono } from 'hono'
import type { BackEnd } from '../framework/service'
import { drawDocument } from './document'
import { codePhoto } from './jpeg'
import { drawPicture } from './pictures'

/**
 * Serves the pictures and documents of all services: uploaded files, kept while the simulator runs, and sample files,
 * drawn on request. A picture's address followed by "_200" serves its thumbnail.
 */
export function fileStore(origin: () => string) {
  const files = new Map<string, File>()
  const nameIn = (address: string) => address.split('/').at(-1)!.replace(/_200$/, '')
  const drawn = (kind: string, text: string) => `${origin()}/${kind}/${encodeURIComponent(text)}`

  const backEnd: Omit<BackEnd, 'users' | 'trainCodes'> = {
    keepFile(file) {
      const name = `${crypto.randomUUID()}${file.name.match(/\.\w+$/)?.[0] ?? ''}`
      files.set(name, file)
      return `${origin()}/files/${name}`
    },
    removeFile: address => files.delete(nameIn(address)),
    samplePicture: caption => drawn('pictures', `${caption}.svg`),
    sampleDocument: title => drawn('documents', `${title}.pdf`),
    sampleCode: text => drawn('codes', `${text}.jpg`)
  }

  const serve = (content: BodyInit | undefined, type: string) => content === undefined
    ? new Response('no such file', { status: 404 })
    // The page may use another name of this machine, and then counts as another origin.
    : new Response(content, { headers: { 'Content-Type': type, 'Access-Control-Allow-Origin': '*' } })
  const textOf = (name: string) => name.replace(/_200$/, '').replace(/\.\w+$/, '')

  const routes = new Hono()
    .get('/files/:name', ({ req }) => {
      const file = files.get(nameIn(req.param('name')))
      return serve(file, file?.type || 'application/octet-stream')
    })
    .get('/pictures/:name', ({ req }) => serve(drawPicture(textOf(req.param('name'))), 'image/svg+xml'))
    .get('/documents/:name', ({ req }) => serve(new Uint8Array(drawDocument(textOf(req.param('name')))), 'application/pdf'))
    .get('/codes/:name', ({ req }) => serve(new Uint8Array(codePhoto(textOf(req.param('name')))), 'image/jpeg'))

  return { backEnd, routes }
}
