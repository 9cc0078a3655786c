import { log } from '@/platform/log'
import { compress } from '@/platform/pictures'

/** A picture above this size is compressed before it is uploaded: 1 MiB. */
export const PICTURE_LIMIT = 1_048_576

/**
 * Shrinks a picture step by step until its file is within the limit. At a tenth of its width and height
 * it is handed on whatever its size. Rejects when it cannot be compressed.
 */
export async function compressImage(picture: File): Promise<File> {
  for (let scale = 60; ; scale -= 5) {
    const copy = await compress(picture, { scale, quality: 50 })
    log.write('compressed', { scale, size: copy.size })
    if (copy.size <= PICTURE_LIMIT || scale <= 10) return copy
  }
}
