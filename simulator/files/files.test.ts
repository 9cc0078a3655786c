/*
 * Checks generated and uploaded files in the form a client receives them. The QR photo is decoded
 * by a real barcode reader, while the other tests take an address from the back end and request it
 * from the routes of the same store, without opening a port. Each of those tests creates its own
 * store, so no uploads carry over.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { expect, test } from 'vitest'
import { codePhoto } from './jpeg'
import { fileStore } from './store'

test('a QR code in a photo can be read', async () => {
  // Loads the reader's WebAssembly from the installed package, so that the test doesn't depend on
  // a download.
  const wasmBinary = readFileSync(createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm'))
  await prepareZXingModule({ overrides: { wasmBinary: wasmBinary.buffer as ArrayBuffer }, fireImmediately: true })
  const text = 'https://order.example/s?CHN=orderfood&qrCode=264103122&type=ARMRSET'
  const [code] = await readBarcodes(new Uint8Array(codePhoto(text)))
  expect(code?.text).toBe(text)
})

test('an uploaded file and its thumbnail are served until it is deleted', async () => {
  const { backEnd, routes } = fileStore(() => 'http://station')
  const address = backEnd.keepFile(new File(['picture'], 'a.b.jpg', { type: 'image/jpeg' }))
  const ask = async (address: string) => routes.request(address)
  const served = await ask(`${address}_200`)
  expect([served.headers.get('Content-Type'), await served.text()]).toEqual(['image/jpeg', 'picture'])
  // The order matters: the first call deletes the file, so the second finds nothing and returns
  // false.
  expect([backEnd.removeFile(address), backEnd.removeFile(address)]).toEqual([true, false])
  expect((await ask(address)).status).toBe(404)
})

test('sample files are drawn for any text', async () => {
  const { backEnd, routes } = fileStore(() => 'http://station')
  const type = async (address: string) => (await routes.request(address)).headers.get('Content-Type')
  expect(await type(backEnd.samplePicture('3车 50% 破损 & <脏>'))).toBe('image/svg+xml')
  expect(await type(backEnd.sampleCode('https://a.example/s?x=1&y=2'))).toBe('image/jpeg')
  const document = await (await routes.request(backEnd.sampleDocument('安全技术交底 2.1'))).text()
  expect(document).toMatch(/^%PDF/)
  // The document holds its title only as hex, so plain text wouldn't be found. The title's own
  // ".1" must survive when the address loses ".pdf".
  const title = Buffer.from('安全技术交底 2.1', 'utf16le').swap16().toString('hex')
  expect(document).toContain(title)
})
