import { limitConcurrency } from './limitConcurrency'
import { draw, type ShrinkOptions } from './shrink'
import Shrinker from './shrink.worker?worker&inline'
import { whileCovered } from './phoneEvents'

/** "file": a file of any type. */
export type FileKind = 'picture' | 'video' | 'file'

export interface PickOptions {
  kind?: FileKind
  /** True: only a new photo. Otherwise the phone offers its album and the camera. */
  cameraOnly?: boolean
  /** How many files are wanted; 1 by default. Phones can only limit them to one, so more may be returned. */
  count?: number
}

const accepted: Record<FileKind, string> = { picture: 'image/*', video: 'video/*', file: '' }

/** Lets the user pick files. Returns an empty list if they pick none. */
export async function pickFiles({ kind = 'picture', cameraOnly = false, count = 1 }: PickOptions = {}): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accepted[kind]
  input.multiple = count > 1
  input.hidden = true
  if (cameraOnly) input.setAttribute('capture', 'environment')
  // Some web views never report the files of an input outside the document.
  document.body.append(input)

  const stop = new AbortController()
  const picked = await whileCovered(() => new Promise<File[]>(resolve => {
    const answer = () => resolve([...(input.files ?? [])])
    input.addEventListener('change', answer)
    input.addEventListener('cancel', answer)
    input.click()
    // Chromium before 113 doesn't report a cancelled chooser, but the user can touch the page again. Picked files may still arrive.
    document.addEventListener('pointerdown', () => setTimeout(answer, 3000), { signal: stop.signal })
  }))
  stop.abort()
  input.remove()
  return picked
}

/** Creates a smaller JPEG copy, in a worker if possible to keep the page responsive. Rejects if the web view can't read the picture. */
export async function compress(picture: File, options: ShrinkOptions): Promise<File> {
  const copy = (await shrinkInWorker(picture, options).catch(() => null)) ?? (await oneAtATime(() => shrinkOnPage(picture, options)))
  return new File([copy], picture.name.replace(/(\.\w+)?$/, '.jpg'), { type: copy.type })
}

/** Phones don't have enough memory for several full-size photos. */
const oneAtATime = limitConcurrency(1)

let shrinker: { worker: Worker; broken: Promise<never> } | undefined

function startShrinker() {
  const worker = new Shrinker()
  return { worker, broken: new Promise<never>((_, reject) => (worker.onerror = reject)) }
}

async function shrinkInWorker(picture: File, options: ShrinkOptions): Promise<Blob | null> {
  shrinker ??= startShrinker()
  const { port1, port2 } = new MessageChannel()
  const answer = new Promise<Blob | null>(resolve => (port1.onmessage = ({ data }) => resolve(data)))
  shrinker.worker.postMessage([picture, options], [port2])
  return Promise.race([answer, shrinker.broken])
}

async function shrinkOnPage(picture: File, options: ShrinkOptions): Promise<Blob> {
  const address = URL.createObjectURL(picture)
  const canvas = document.createElement('canvas')
  try {
    const image = new Image()
    image.src = address
    await image.decode()
    draw(canvas, image, image.naturalWidth, image.naturalHeight, options)
    const copy = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', options.quality / 100))
    if (!copy) throw new Error('compress:fail')
    return copy
  } finally {
    URL.revokeObjectURL(address)
    // Free the memory now: phones keep an unused canvas for a long time.
    canvas.width = canvas.height = 0
  }
}

const previews = new WeakMap<Blob, string>()

/** The address that shows a picked file. It is the same each time. */
export function previewUrl(file: Blob): string {
  const address = previews.get(file) ?? URL.createObjectURL(file)
  previews.set(file, address)
  return address
}

/** The length of a video in seconds. Rejects if the web view can't play it. */
export function videoDuration(video: Blob): Promise<number> {
  return new Promise((resolve, reject) => {
    const player = document.createElement('video')
    player.onloadedmetadata = () => resolve(player.duration)
    player.onerror = reject
    player.src = previewUrl(video)
  })
}
