import { limitConcurrency } from './limitConcurrency'
import { draw, type ShrinkOptions } from './shrink'

const canDecodeReduced = 'ImageDecoder' in self

/** A full-size photo takes 50 MB of memory while it is drawn, so phones can handle only a few at once. */
const smallCopies = limitConcurrency(canDecodeReduced ? 4 : 2)
const largeCopies = limitConcurrency(1)

/** Answers each picture with a smaller copy, or with null if the worker can't create one. */
onmessage = async ({ data: [picture, options], ports: [answer] }: MessageEvent<[Blob, ShrinkOptions]>) => {
  const inTurn = options.side ? smallCopies : largeCopies
  answer!.postMessage(await inTurn(() => shrunk(picture, options)).catch(() => null))
}

async function shrunk(picture: Blob, options: ShrinkOptions): Promise<Blob> {
  const canvas = new OffscreenCanvas(1, 1)
  const image = (options.side && (await decodeReduced(picture, options.side))) || (await decodeWhole(picture))
  const { width, height } = 'displayWidth' in image ? { width: image.displayWidth, height: image.displayHeight } : image
  draw(canvas, image, width, height, options)
  image.close()
  const copy = await canvas.convertToBlob({ type: 'image/jpeg', quality: options.quality / 100 })
  // Free the memory now instead of waiting for garbage collection.
  canvas.width = canvas.height = 0
  return copy
}

/** Decodes only as many pixels as a small copy needs, which takes a third of the time. Returns undefined if that isn't possible. */
async function decodeReduced(picture: Blob, side: number): Promise<VideoFrame | undefined> {
  if (!canDecodeReduced) return
  const data = await picture.arrayBuffer()
  let decoder: ImageDecoder | undefined
  try {
    // Transferred data is freed together with the decoder. Otherwise thirty photos would fill the memory.
    decoder = new ImageDecoder({ data, transfer: [data], type: picture.type, desiredWidth: 2 * side, desiredHeight: 2 * side })
    return (await decoder.decode()).image
  } catch {
    return
  } finally {
    decoder?.close()
  }
}

async function decodeWhole(picture: Blob): Promise<ImageBitmap> {
  if (!(await rotatesPhotos)) throw new Error('Photos would not be rotated')
  return createImageBitmap(picture)
}

/** EXIF data of a photo taken with an upright phone: the picture must be rotated by 90 degrees. */
const exifRotated = [0xff, 0xe1, 0, 34, 69, 120, 105, 102, 0, 0, 77, 77, 0, 42, 0, 0, 0, 8, 0, 1, 1, 18, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0]

/** Whether this web view rotates photos as their EXIF data says, which the copy no longer has. Some don't in a worker. */
const rotatesPhotos = (async () => {
  const sheet = new OffscreenCanvas(2, 1)
  sheet.getContext('2d')
  const picture = await sheet.convertToBlob({ type: 'image/jpeg' })
  const { width, height } = await createImageBitmap(new Blob([picture.slice(0, 2), new Uint8Array(exifRotated), picture.slice(2)]))
  return width < height
})().catch(() => false)
