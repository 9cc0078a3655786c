/*
 * Runs the reduction loop against a mocked `compress`, so that the test decides the size of the
 * copy at each scale. The scales passed to the mock then show where the loop stopped.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { compress } from '@/platform/pictures'
import { compressImage } from './compressImage'

// Vitest hoists this above the imports, so compressImage.ts gets the mock as well.
vi.mock('@/platform/pictures')
// Other test files may have called the same mocks.
beforeEach(() => void vi.resetAllMocks())

const picture = new File(['picture'], 'a.png')
/** Mocks compression: `size` is the number of bytes at each scale. */
const bytesAt = (size: (scale: number) => number) =>
  vi.mocked(compress).mockImplementation(async (_, { scale }) => ({ size: size(scale!) }) as File)
/**
 * Yields false instead of the scale if a call got anything but the original, such as an earlier
 * copy.
 */
const scales = () => vi.mocked(compress).mock.calls.map(([source, { scale }]) => source === picture && scale)

it('returns the first copy within the limit, and always reduces the original picture', async () => {
  // One byte too many above scale 50, then exactly the limit, which is still accepted.
  bytesAt(scale => (scale > 50 ? 1_048_577 : 1_048_576))
  expect((await compressImage(picture)).size).toBe(1_048_576)
  expect(scales()).toEqual([60, 55, 50])
})

it('returns the smallest copy even if it is too large', async () => {
  bytesAt(() => 2_000_000)
  expect((await compressImage(picture)).size).toBe(2_000_000)
  expect(scales()).toEqual([60, 55, 50, 45, 40, 35, 30, 25, 20, 15, 10])
})

it('rejects if the picture can\'t be compressed', async () => {
  vi.mocked(compress).mockRejectedValue(new Error('unreadable'))
  await expect(compressImage(picture)).rejects.toThrow('unreadable')
  // The first failure ends the loop; no smaller scale is tried.
  expect(compress).toHaveBeenCalledTimes(1)
})
