import { onScopeDispose, reactive } from 'vue'
import { tellFailure } from '@/api/failure'
import { UserError } from '@/common/utils/messages'
import { dialog, toast } from '@/platform/feedback'
import { fewAtOnce } from '@/platform/fewAtOnce'
import { log } from '@/platform/log'
import { onLeave } from '@/platform/pages'
import { compress, pickFiles, type FileKind, type PickOptions } from '@/platform/pictures'
import type { Transfer } from '@/platform/upload'
import type { Checks } from './checks'
import { sendFile, UnsuitableFile, type PictureService, type Stored } from './pictureService'

export { UnsuitableFile }
export type { PictureService, Stored }

export interface Picture<S extends Stored = Stored> {
  id: number
  kind: FileKind
  /** As it was picked. */
  name: string
  /** What the tile shows; nothing for a moment after it was picked. */
  src?: string
  file?: File
  stored?: S
  /** "picked" goes with its form. */
  state: 'picked' | 'sending' | 'stored' | 'failed' | 'removing'
  /** Why it was not stored. */
  note: string
  /** It can only be taken off. */
  unsuitable?: boolean
  /** It has joined its record since that was last read. */
  isNew?: boolean
  percent: number
}

/** By their addresses, which the services let end in small letters. */
export const kindOf = (url: string): FileKind => (/\.(mp4|mov|avi|3gp)$/.test(url) ? 'video' : 'picture')

let lastId = 0

/** A picture that needs no transfer any more. */
export const storedPicture = <S extends Stored>(stored: S, small = (url: string) => url, id = ++lastId): Picture<S> =>
  ({ id, kind: kindOf(stored.url), name: stored.name ?? '', src: small(stored.url), stored, state: 'stored', note: '', percent: 100 })

export interface PicturesOptions<S extends Stored = Stored> {
  /** None: the pictures are only picked, and sent with the form. */
  service?: PictureService<S>
  /** 9 when absent. */
  max?: number
  /** Such as `{ cameraOnly: true }`, or `{ count: 1 }` for one at a time. */
  pick?: Omit<PickOptions, 'kind'>
  /** Why what was picked is refused as a whole, such as its size; empty when the user knows, undefined when it is fine. */
  refuse?(files: File[], kind: FileKind): string | undefined | Promise<string | undefined>
  /** Toasted when the user has picked nothing. */
  none?: string
  /** The tile that adds more stays when there is no room left, and says so. */
  full?: string
  /** Runs when one has been stored, or taken off: for what the tiles can't tell. */
  onStored?(): void
  onRemoved?(picture: Picture<S>): void
  /** How the user reads the reason of a failure; in a toast, unless set. */
  tell?(reason: string): unknown
}

/** What a form asks of its pictures before it goes out. */
export interface PictureWords {
  /** There must be one: the text when there is none. */
  missing?: string
  /** One is still on its way, or has failed. */
  unfinished?: string
  /** The label of the row that is then marked, where the texts do not name it. */
  row?: string
}

/** The pictures of one form field. Getters follow the list, in templates too. */
export interface Pictures<S extends Stored = Stored> {
  readonly list: readonly Picture<S>[]
  readonly max: number
  readonly full?: string
  /** Each joins its record by itself: a form that is left loses none. */
  readonly savedAtOnce: boolean
  /** What the service keeps of them, in the order shown: what a form may send. */
  readonly stored: S[]
  /** The stored addresses. */
  readonly urls: string[]
  /** One is still on its way. */
  readonly sending: boolean
  /** One is still on its way, or has failed. */
  readonly unfinished: boolean
  /** One of a form's checks: `insist([photos.check({ missing: '请上传图片！' }), …])`. */
  check(words?: PictureWords): Checks[number]
  /** Lets the user pick further ones. */
  pick(kind?: FileKind): Promise<void>
  add(files: File[], kind?: FileKind): Promise<void>
  /** Takes one off; a stored one only when the service has deleted it. */
  remove(picture: Picture<S>): Promise<void>
  /** Sends a failed one again. */
  retry(picture: Picture<S>): void
  /** Takes a record's pictures in place of the stored ones; those on their way or failed stay. */
  setStored(stored: readonly (S | string)[] | null | undefined): void
  clear(): void
}

/** On a weak network thirty transfers at once would all run out of time. */
const inTurn = fewAtOnce(2)

/** Phones store photos in forms that not every web view can read; the services may. */
const isForeign = ({ type, name }: File) => /hei[cf]|tiff?$|dng$/i.test(type || name)

/** The address of a small copy for the tile; none of a picture that only the service can read. Rejects with a `UserError` for what is no picture. */
async function drawTile(file: File): Promise<string | undefined> {
  try {
    return URL.createObjectURL(await compress(file, { side: 300, quality: 80 }))
  } catch (error) {
    if (isForeign(file)) return
    log.write('no picture', error)
    throw new UserError('所选文件不是图片，未添加')
  }
}

/** What a failed tile says: a tap on it tries again. A bare reason would not tell that the picture is not stored. */
function noteOf(reason: string): string {
  if (!reason || reason.includes('重试')) return '重新上传！'
  return reason.includes('失败') ? reason : `上传失败: ${reason}`
}

/** The pictures of records whose service adds each by itself. They go on without a page. */
const ofRecords = new Map<string, Pictures>()

onLeave(async () => {
  // One that failed behind another page may have gone unnoticed.
  const wouldBeLost = [...ofRecords.values()].some(({ list }) => list.some(({ state, unsuitable }) => state === 'sending' || (state === 'failed' && !unsuitable)))
  return !wouldBeLost || (await dialog({ title: '提示', content: '有图片尚未上传成功，现在退出会丢失', confirmText: '仍要退出', cancelText: '继续上传' })) === 'confirm'
})

/**
 * The pictures of one form field, from the moment they are picked. They go with their page, unless their service names
 * the record that they join: then whoever comes back to it finds them as they are by then. Made after its page, a field
 * needs the page's scope: `const scope = getCurrentScope()!` in the setup, then `scope.run(() => usePictures(…))`.
 */
export function usePictures<S extends Stored = Stored>(options: PicturesOptions<S> = {}): Pictures<S> {
  const record = options.service?.record
  const pictures = (record && ofRecords.get(record) as Pictures<S> | undefined) || picturesOf(options)
  if (record) ofRecords.set(record, pictures as Pictures<never>)
  // Those that still wait for their turn must not start either.
  else onScopeDispose(pictures.clear)
  return pictures
}

/** Each picture has its own id and its own transfer, so deleting or refusing one touches that one alone. */
function picturesOf<S extends Stored>({ service, max = 9, pick, refuse, none, full, onStored, onRemoved, tell }: PicturesOptions<S>): Pictures<S> {
  const list = reactive([]) as Picture<S>[]
  const transfers = new Map<number, Transfer>()
  /** Taken off while the service was still storing them. */
  const unwanted = new Set<number>()
  const has = (picture: Picture<S>) => list.includes(picture)

  function drop(picture: Picture<S>): void {
    if (!has(picture)) return
    list.splice(list.indexOf(picture), 1)
    transfers.get(picture.id)?.abort()
    if (picture.file && picture.src) URL.revokeObjectURL(picture.src)
  }

  async function draw(picture: Picture<S>): Promise<void> {
    try {
      picture.src = await drawTile(picture.file!)
    } catch (error) {
      drop(picture)
      tellFailure(error)
    }
  }

  async function send(picture: Picture<S>, using: PictureService<S>): Promise<void> {
    Object.assign(picture, { state: 'sending', note: '', percent: 0 })
    try {
      const stored = await inTurn(async () => has(picture) ? sendFile(using, picture.file!, {
        kind: picture.kind,
        started: transfer => (has(picture) ? transfers.set(picture.id, transfer) : transfer.abort()),
        onProgress: percent => (picture.percent = percent)
      }) : undefined)
      if (!stored) return
      if (unwanted.has(picture.id)) await using.remove?.(stored)
      if (!has(picture)) return
      // A record that was loaded meanwhile may hold it already.
      const known = list.find(other => other.stored?.url === stored.url)
      if (known) drop(known)
      Object.assign(picture, { stored: known?.stored ?? stored, state: 'stored', isNew: !known })
      if (using.success && !pictures.unfinished) toast(using.success)
      onStored?.()
    } catch (error) {
      log.write('picture', error)
      if (!has(picture)) return
      const reason = error instanceof UserError ? error.message : '上传失败'
      const unsuitable = error instanceof UnsuitableFile
      Object.assign(picture, { state: 'failed', unsuitable, note: unsuitable ? reason : noteOf(reason) })
      if (reason) (tell ?? toast)(reason)
    } finally {
      transfers.delete(picture.id)
    }
  }

  const pictures: Pictures<S> = {
    list,
    max,
    full,
    savedAtOnce: Boolean(service?.record),
    get stored() { return list.flatMap(({ state, stored }) => (state === 'stored' ? stored! : [])) },
    get urls() { return pictures.stored.map(({ url }) => url) },
    get sending() { return list.some(({ state }) => state === 'sending') },
    get unfinished() { return list.some(({ state }) => state !== 'stored' && state !== 'picked') },
    check: ({ missing, unfinished = '存在上传中的图片或上传失败的图片，请确认后重新提交！', row } = {}) =>
      missing && !list.length ? [false, missing, row] : [!pictures.unfinished, unfinished, row],

    async pick(kind = 'picture') {
      const room = max - list.length
      if (room <= 0) return void (full && toast(full))
      // Videos are short and fresh.
      const files = await pickFiles({ kind, cameraOnly: kind === 'video', ...pick, count: Math.min(room, pick?.count ?? (kind === 'video' ? 1 : room)) })
      if (files.length) await pictures.add(files, kind)
      else if (none) toast(none)
    },
    async add(files, kind = 'picture') {
      const refusal = await refuse?.(files, kind)
      if (refusal !== undefined) return void (refusal && (tell ?? toast)(refusal))
      const added = files.slice(0, max - list.length).map(file => {
        list.push({ id: ++lastId, kind, name: file.name, file, state: service ? 'sending' : 'picked', note: '', percent: 0 })
        // The list's own record, so that the tile follows it.
        return list[list.length - 1]!
      })
      // First all tiles, then the transfers.
      if (kind === 'picture') await Promise.all(added.map(draw))
      if (service) added.forEach(picture => void send(picture, service))
    },
    async remove(picture) {
      if (picture.state === 'removing') return
      if (!picture.stored) unwanted.add(picture.id)
      else if (service?.remove) {
        picture.state = 'removing'
        try {
          await service.remove(picture.stored)
        } catch (error) {
          picture.state = 'stored'
          return tellFailure(error, tell)
        }
      }
      drop(picture)
      onRemoved?.(picture)
    },
    retry: picture => void (service && picture.state === 'failed' && !picture.unsuitable && send(picture, service)),

    setStored(records) {
      const old = new Map(list.flatMap(picture => (picture.stored ? [[picture.stored.url, picture]] : [])))
      const taken = (records ?? []).map(record => {
        const stored = typeof record === 'string' ? { url: record } as S : record
        const known = old.get(stored.url)
        old.delete(stored.url)
        return known ? Object.assign(known, { stored, isNew: false }) : storedPicture(stored, service?.small)
      })
      for (const picture of old.values()) {
        // The answer may have been on its way when this one joined the record.
        if (service?.record && picture.isNew) picture.isNew = false
        else drop(picture)
      }
      list.splice(0, list.length, ...taken, ...list.filter(picture => !taken.includes(picture)))
    },
    clear: () => list.slice().forEach(drop)
  }
  return pictures
}
