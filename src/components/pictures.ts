import { computed, onScopeDispose, reactive } from 'vue'
import { toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import { previewOf } from '@/platform/pictures'
import { startUpload, type Transfer, type UploadOptions } from '@/platform/upload'
import { fewAtOnce } from './fewAtOnce'

export interface Picture {
  id: number
  /** The address that the tile shows. */
  src: string
  /** The stored address; only a stored picture has one. */
  url?: string
  file?: File
  state: 'picked' | 'sending' | 'stored' | 'failed'
  /** What the tile says while sending or after a failure. */
  note: string
  percent: number
}

/** What became of a transfer: the stored address, or the text for the tile; and a toast where it is told at once. */
export type Sent = ({ url: string } | { failure: string }) & { toast?: string }

/** How the pictures of a form are sent. */
export interface PictureService {
  /** Address and headers, asked anew for each picture. */
  to(): Pick<UploadOptions, 'url' | 'header' | 'timeout' | 'field'>
  read(answer: { statusCode: number; data: string }): Sent
  /** What a transfer without an answer comes to. */
  broken?: Sent
  /** Makes a picked file ready, such as smaller. An error's message becomes the failure. */
  prepare?(file: File): Promise<File>
  /** The small form of a stored picture, for tiles. */
  small?(url: string): string
}

/** Sends one picture. Never rejects; `started` gets the transfer as soon as there is one. */
export async function sendPicture(
  service: PictureService,
  file: File,
  { started, onProgress }: { started?(transfer: Transfer): void; onProgress?(percent: number): void } = {}
): Promise<Sent> {
  let ready = file
  try {
    ready = (await service.prepare?.(file)) ?? file
  } catch (error) {
    log.write('picture', error)
    return { failure: (error as Error).message }
  }
  try {
    const transfer = startUpload({ ...service.to(), file: ready, onProgress })
    started?.(transfer)
    return service.read(await transfer.done)
  } catch (error) {
    log.write('picture', error)
    return service.broken ?? { failure: '上传失败' }
  }
}

/** A picture that needs no transfer any more. */
export const storedPicture = (id: number, url: string, small: PictureService['small'] = address => address): Picture =>
  ({ id, src: small(url), url, state: 'stored', note: '', percent: 100 })

export interface PicturesOptions {
  /** None: the pictures are only picked, and sent with the form. */
  service?: PictureService
  max?: number
}

let lastId = 0

/** On a weak network thirty transfers at once would all run out of time, and thirty open pictures fill a phone's memory. */
const inTurn = fewAtOnce(2)

/**
 * The pictures of one form field, from the moment they are picked. Each has its own id and its own transfer,
 * so deleting or refusing one touches that one alone.
 */
export function usePictures({ service, max = 9 }: PicturesOptions = {}) {
  const list = reactive<Picture[]>([])
  const transfers = new Map<number, Transfer>()

  async function send(picture: Picture, using: PictureService): Promise<void> {
    const kept = () => list.includes(picture)
    Object.assign(picture, { state: 'sending', note: '', percent: 0 })
    const sent = await inTurn(async () => kept() ? sendPicture(using, picture.file!, {
      started: transfer => (kept() ? transfers.set(picture.id, transfer) : transfer.abort()),
      onProgress: percent => (picture.percent = percent)
    }) : undefined)
    transfers.delete(picture.id)
    if (!sent || !kept()) return
    Object.assign(picture, 'url' in sent ? { url: sent.url, state: 'stored', percent: 100 } : { state: 'failed', note: sent.failure })
    if (sent.toast) toast(sent.toast)
  }

  function remove(picture: Picture): void {
    const place = list.findIndex(({ id }) => id === picture.id)
    if (place < 0) return
    list.splice(place, 1)
    transfers.get(picture.id)?.abort()
  }

  // Those that still wait for their turn must not start either.
  onScopeDispose(() => list.slice().forEach(remove))

  return {
    list,
    max,
    add(files: File[]): void {
      for (const file of files.slice(0, max - list.length)) {
        list.push({ id: ++lastId, src: previewOf(file), file, state: 'picked', note: '', percent: 0 })
        // The list's own record, so that the tile follows it.
        const picture = list[list.length - 1]!
        if (service) void send(picture, service)
      }
    },
    remove,
    /** Sends a failed picture again. */
    again: (picture: Picture): void => void (service && picture.state === 'failed' && send(picture, service)),
    /** Takes stored pictures in place of the list, such as those of a record that is opened again. */
    take(urls: readonly string[] | null | undefined): void {
      list.slice().forEach(remove)
      list.push(...(urls ?? []).map(url => storedPicture(++lastId, url, service?.small)))
    },
    /** The stored addresses in the order shown: what a form may send. */
    urls: computed(() => list.flatMap(({ url }) => url ?? [])),
    /** A picture is still on its way. */
    sending: computed(() => list.some(({ state }) => state === 'sending')),
    /** A picture is still on its way, or has failed. */
    unfinished: computed(() => list.some(({ url }) => !url))
  }
}

export type Pictures = ReturnType<typeof usePictures>
