import { toast } from './feedback'
import { withoutLeaving } from './surroundings'

export interface PickOptions {
  kind?: 'picture' | 'video'
  /** True: a fresh shot only. Else the phone offers album and camera. */
  cameraOnly?: boolean
  /** The most files that may be picked at once. */
  count?: number
}

/** Lets the user pick pictures or a video; an empty list when nothing was picked. */
export async function pickFiles({ kind = 'picture', cameraOnly = false, count = 1 }: PickOptions = {}): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = kind === 'picture' ? 'image/*' : 'video/*'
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
    // An older web view does not report a closed chooser: the next touch of the page does.
    if (!('oncancel' in input)) document.addEventListener('pointerdown', answer, { signal: stop.signal })
  }))
  stop.abort()
  input.remove()
  if (picked.length > count) toast(`最多选择${count}个文件，其余未添加`)
  return picked.slice(0, count)
}

/** More pixels leave a canvas blank on some phones. */
const MOST_PIXELS = 16_777_216

export interface Compression {
  /** Of the picture's width and height, in percent. */
  scale?: number
  /** In percent. */
  quality: number
}

/** A smaller copy as JPEG. Rejects when the file is no picture that the browser can read. */
export async function compress(picture: File, { scale = 100, quality }: Compression): Promise<File> {
  const address = URL.createObjectURL(picture)
  const canvas = document.createElement('canvas')
  try {
    const image = new Image()
    image.src = address
    await image.decode()
    const pixels = image.naturalWidth * image.naturalHeight
    const factor = Math.min(scale / 100, Math.sqrt(MOST_PIXELS / pixels))
    canvas.width = Math.max(1, Math.floor(image.naturalWidth * factor))
    canvas.height = Math.max(1, Math.floor(image.naturalHeight * factor))
    const pen = canvas.getContext('2d')!
    // JPEG has no transparency, and would show it black.
    pen.fillStyle = 'white'
    pen.fillRect(0, 0, canvas.width, canvas.height)
    pen.drawImage(image, 0, 0, canvas.width, canvas.height)
    const copy = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality / 100))
    if (!copy) throw new Error('compress:fail')
    return new File([copy], picture.name.replace(/(\.\w+)?$/, '.jpg'), { type: copy.type })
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
