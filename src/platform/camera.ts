/*
 * Finds barcodes in pictures and in live video. Both ways draw their source on a canvas through
 * `reader`, which hands the pixels to ZXing. `openCamera` repeats this in a loop until its session
 * is closed, while `readPicture` does it once.
 */
import { prepareZXingModule, readBarcodes, type ReadInputBarcodeFormat } from 'zxing-wasm/reader'
import decoder from 'zxing-wasm/reader/zxing_reader.wasm?url'
import { toast } from './feedback'
import type { ScannerOptions, ScannerSession } from './host'

// Uses the decoder bundled with the program; by default the library fetches it from a CDN.
prepareZXingModule({ overrides: { locateFile: () => decoder } })

const formatNames: Record<string, ReadInputBarcodeFormat> = {
  qr_code: 'QRCode', data_matrix: 'DataMatrix', pdf417: 'PDF417', aztec: 'Aztec',
  ean_13: 'EAN13', ean_8: 'EAN8', upc_a: 'UPCA', upc_e: 'UPCE',
  codabar: 'Codabar', code_39: 'Code39', code_93: 'Code93', code_128: 'Code128', itf: 'ITF'
}

/** In pixels. Larger pictures take longer, and no more codes are found in them. */
const LONGEST_SIDE = 1600

/** Creates a function that looks for a code in a video frame or a picture. */
function reader(formats: string[] = []) {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d', { willReadFrequently: true })!
  // Names that the table lacks are dropped. If no format remains, ZXing looks for all of them.
  const options = { formats: formats.flatMap(name => formatNames[name] ?? []), maxNumberOfSymbols: 1 }

  return async (source: CanvasImageSource, width: number, height: number): Promise<string | undefined> => {
    // Only shrinks: 4000 × 3000 gives 0.4, so 1600 × 1200, while 1280 × 720 stays as it is.
    const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height))
    canvas.width = Math.round(width * scale)
    canvas.height = Math.round(height * scale)
    pen.drawImage(source, 0, 0, canvas.width, canvas.height)
    return (await readBarcodes(pen.getImageData(0, 0, canvas.width, canvas.height), options))[0]?.text
  }
}

/** Reads codes with the web camera. Rejects if there is none, or if the user refuses access. */
export async function openCamera(place: HTMLElement, { formats, onRead, onError }: ScannerOptions): Promise<ScannerSession> {
  const stream = await navigator.mediaDevices.getUserMedia({
    audio: false,
    video: { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } }
  })
  const [track] = stream.getVideoTracks() as [MediaStreamTrack]
  // iPhones need both `muted` and `playsInline` to play the video within the page without a tap.
  const video = Object.assign(document.createElement('video'), { muted: true, playsInline: true, srcObject: stream })
  place.append(video)

  const read = reader(formats)
  let open = true
  let paused = false

  // Stopping the tracks turns the camera off; removing the video alone wouldn't.
  const close = () => {
    open = false
    stream.getTracks().forEach(track => track.stop())
    video.remove()
  }

  async function watch() {
    await video.play()
    while (open) {
      // The width is 0 until the video's metadata has arrived, and there is nothing to draw
      // before.
      const text = paused || !video.videoWidth ? undefined : await read(video, video.videoWidth, video.videoHeight)
      // Checked again because the session may have been paused or closed during the decoding. A
      // code that stays in view is reported repeatedly until then.
      if (text !== undefined && open && !paused) onRead(text)
      await new Promise(resolve => setTimeout(resolve, 100))
    }
  }
  // An error thrown by `onRead` ends up here too and closes the camera. Errors after closing are
  // ignored, such as a `play` that was interrupted.
  watch().catch(error => {
    if (!open) return
    close()
    onError?.(error)
  })

  return {
    pause: () => void (paused = true),
    resume: () => void (paused = false),
    torch(on) {
      // Some browsers lack `getCapabilities`; that counts as having no torch. Turning it off then
      // stays silent.
      const hasTorch = (track.getCapabilities?.() as { torch?: boolean } | undefined)?.torch
      if (hasTorch) void track.applyConstraints({ advanced: [{ torch: on } as MediaTrackConstraintSet] })
      else if (on) toast('无法打开手电筒')
    },
    close
  }
}

/** Returns the text of the code in a picture, or undefined if none is found. */
export async function readPicture(picture: Blob, formats?: string[]): Promise<string | undefined> {
  const image = new Image()
  image.src = URL.createObjectURL(picture)
  try {
    await image.decode()
    // Without `await`, the address would be revoked before the reading has finished.
    return await reader(formats)(image, image.naturalWidth, image.naturalHeight)
  } finally {
    URL.revokeObjectURL(image.src)
  }
}
