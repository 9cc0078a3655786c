import { fewAtOnce } from './fewAtOnce'
import { draw, type Shrinking } from './shrink'

const canGlance = 'ImageDecoder' in self

/** A whole photo takes 50 MB while it is drawn, and a phone has few of those. */
const smallOnes = fewAtOnce(canGlance ? 4 : 2)
const wholeOnes = fewAtOnce(1)

/** Answers each picture with its smaller copy, or with null when it can't be drawn here. */
onmessage = async ({ data: [picture, shrinking], ports: [answer] }: MessageEvent<[Blob, Shrinking]>) => {
  const inTurn = shrinking.side ? smallOnes : wholeOnes
  answer!.postMessage(await inTurn(() => shrunk(picture, shrinking)).catch(() => null))
}

async function shrunk(picture: Blob, shrinking: Shrinking): Promise<Blob> {
  const canvas = new OffscreenCanvas(1, 1)
  const image = (shrinking.side && (await glance(picture, shrinking.side))) || (await whole(picture))
  const { width, height } = 'displayWidth' in image ? { width: image.displayWidth, height: image.displayHeight } : image
  draw(canvas, image, width, height, shrinking)
  image.close()
  const copy = await canvas.convertToBlob({ type: 'image/jpeg', quality: shrinking.quality / 100 })
  // Frees its memory now, not when somebody tidies up.
  canvas.width = canvas.height = 0
  return copy
}

/** A photo read with no more pixels than a small copy needs, in a third of the time; undefined where that can't be done. */
async function glance(picture: Blob, side: number): Promise<VideoFrame | undefined> {
  if (!canGlance) return
  const data = await picture.arrayBuffer()
  let decoder: ImageDecoder | undefined
  try {
    // Handed over, the data goes with the decoder; else thirty photos pile up.
    decoder = new ImageDecoder({ data, transfer: [data], type: picture.type, desiredWidth: 2 * side, desiredHeight: 2 * side })
    return (await decoder.decode()).image
  } catch {
    return
  } finally {
    decoder?.close()
  }
}

async function whole(picture: Blob): Promise<ImageBitmap> {
  if (!(await upright)) throw new Error('Pictures would lie on their side')
  return createImageBitmap(picture)
}

/** How a phone notes in a photo that it was held upright. */
const turned = [0xff, 0xe1, 0, 34, 69, 120, 105, 102, 0, 0, 77, 77, 0, 42, 0, 0, 0, 8, 0, 1, 1, 18, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0]

/** Not every web view minds that note here, and the copy no longer has it. */
const upright = (async () => {
  const sheet = new OffscreenCanvas(2, 1)
  sheet.getContext('2d')
  const picture = await sheet.convertToBlob({ type: 'image/jpeg' })
  const { width, height } = await createImageBitmap(new Blob([picture.slice(0, 2), new Uint8Array(turned), picture.slice(2)]))
  return width < height
})().catch(() => false)
