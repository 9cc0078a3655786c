/* Draws pictures smaller: in a worker, and in the page where that does not work. */

export interface Shrinking {
  /** Of the picture's width and height, in percent. */
  scale?: number
  /** The longest side that is needed, in pixels. */
  side?: number
  /** Of the JPEG, in percent. */
  quality: number
}

/** More pixels leave a canvas blank on some phones. */
const MOST_PIXELS = 16_777_216

export function draw(
  canvas: HTMLCanvasElement | OffscreenCanvas, image: CanvasImageSource, width: number, height: number, { scale = 100, side = Infinity }: Shrinking
): void {
  const factor = Math.min(scale / 100, side / Math.max(width, height), Math.sqrt(MOST_PIXELS / (width * height)))
  canvas.width = Math.max(1, Math.floor(width * factor))
  canvas.height = Math.max(1, Math.floor(height * factor))
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D
  // JPEG has no transparency, and would show it black.
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.imageSmoothingQuality = 'medium'
  pen.drawImage(image, 0, 0, canvas.width, canvas.height)
}
