import { log } from '@/platform/log'
import { compress } from '@/platform/pictures'

/** 1 MiB. Larger pictures are compressed before they are uploaded. */
export const PICTURE_LIMIT = 1_048_576

/**
 * Reduces a picture step by step until its file is within the limit, but not below a tenth of its width and height.
 * Rejects if it can't be compressed.
 */
export async function compressImage(picture: File): Promise<File> {
  for (let scale = 60; ; scale -= 5) {
    const copy = await compress(picture, { scale, quality: 50 })
    log.write('compressed', { scale, size: copy.size })
    if (copy.size <= PICTURE_LIMIT || scale <= 10) return copy
  }
}
