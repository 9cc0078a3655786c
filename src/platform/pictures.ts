import { fewAtOnce } from './fewAtOnce'
import { toast } from './feedback'
import { draw, type Shrinking } from './shrink'
import Shrinker from './shrink.worker?worker&inline'
import { withoutLeaving } from './surroundings'

/** "file": a document of any form. */
export type FileKind = 'picture' | 'video' | 'file'

export interface PickOptions {
  kind?: FileKind
  /** True: a fresh shot only. Else the phone offers album and camera. */
  cameraOnly?: boolean
  /** The most files that may be picked at once. */
  count?: number
}

const accepted: Record<FileKind, string> = { picture: 'image/*', video: 'video/*', file: '' }

/** Lets the user pick files; an empty list when nothing was picked. */
export async function pickFiles({ kind = 'picture', cameraOnly = false, count = 1 }: PickOptions = {}): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accepted[kind]
  input.multiple = count > 1
  input.hidden = true
  if (cameraOnly) input.setAttribute('capture', 'environment')
  // Some web views forget an input that stands in no document, and its answer with it.
  document.body.append(input)

  const stop = new AbortController()
  const picked = await withoutLeaving(() => new Promise<File[]>(resolve => {
    const answer = () => resolve([...(input.files ?? [])])
    input.addEventListener('change', answer)
    input.addEventListener('cancel', answer)
    input.click()
    // Chromium before 113 does not report a closed chooser: a touch of the page does, unless files are still on their way.
    document.addEventListener('pointerdown', () => setTimeout(answer, 3000), { signal: stop.signal })
  }))
  stop.abort()
  input.remove()
  if (picked.length > count) toast(`最多选择${count}个文件，其余未添加`)
  return picked.slice(0, count)
}

/** A smaller copy as JPEG, drawn aside so that the page stays free. Rejects when the file is no picture that the web view can read. */
export async function compress(picture: File, shrinking: Shrinking): Promise<File> {
  const copy = (await drawnAside(picture, shrinking).catch(() => null)) ?? (await oneAtATime(() => drawnHere(picture, shrinking)))
  return new File([copy], picture.name.replace(/(\.\w+)?$/, '.jpg'), { type: copy.type })
}

/** A phone has no room for many whole photos. */
const oneAtATime = fewAtOnce(1)

let shrinker: { worker: Worker; broken: Promise<never> } | undefined

function startShrinker() {
  const worker = new Shrinker()
  return { worker, broken: new Promise<never>((_, reject) => (worker.onerror = reject)) }
}

async function drawnAside(picture: File, shrinking: Shrinking): Promise<Blob | null> {
  shrinker ??= startShrinker()
  const { port1, port2 } = new MessageChannel()
  const answer = new Promise<Blob | null>(resolve => (port1.onmessage = ({ data }) => resolve(data)))
  shrinker.worker.postMessage([picture, shrinking], [port2])
  return Promise.race([answer, shrinker.broken])
}

async function drawnHere(picture: File, shrinking: Shrinking): Promise<Blob> {
  const address = URL.createObjectURL(picture)
  const canvas = document.createElement('canvas')
  try {
    const image = new Image()
    image.src = address
    await image.decode()
    draw(canvas, image, image.naturalWidth, image.naturalHeight, shrinking)
    const copy = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', shrinking.quality / 100))
    if (!copy) throw new Error('compress:fail')
    return copy
  } finally {
    URL.revokeObjectURL(address)
    // Phones keep a canvas in memory long after its last use.
    canvas.width = canvas.height = 0
  }
}

const previews = new WeakMap<Blob, string>()

/** The address under which a picked file can be shown; the same one each time. */
export function previewOf(file: Blob): string {
  const address = previews.get(file) ?? URL.createObjectURL(file)
  previews.set(file, address)
  return address
}

/** How many seconds a video lasts. Rejects when the web view can't play it. */
export function secondsOf(video: Blob): Promise<number> {
  return new Promise((resolve, reject) => {
    const player = document.createElement('video')
    player.onloadedmetadata = () => resolve(player.duration)
    player.onerror = reject
    player.src = previewOf(video)
  })
}
