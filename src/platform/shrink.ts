/* Reduces pictures. Used in a worker, and on the page if the worker can't do it. */

export interface ShrinkOptions {
  /** Percentage of the picture's width and height to keep. Default: 100. */
  scale?: number
  /** Maximum width and height, in pixels. */
  side?: number
  /** JPEG quality, in percent. */
  quality: number
}

/** On some phones, a larger canvas stays blank. */
const MAX_PIXELS = 16_777_216

export function draw(
  canvas: HTMLCanvasElement | OffscreenCanvas, image: CanvasImageSource, width: number, height: number, { scale = 100, side = Infinity }: ShrinkOptions
): void {
  const factor = Math.min(scale / 100, side / Math.max(width, height), Math.sqrt(MAX_PIXELS / (width * height)))
  canvas.width = Math.max(1, Math.floor(width * factor))
  canvas.height = Math.max(1, Math.floor(height * factor))
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D
  // JPEG has no transparency: transparent areas would turn black.
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.imageSmoothingQuality = 'medium'
  pen.drawImage(image, 0, 0, canvas.width, canvas.height)
}
