import { hasInjectionContext, onScopeDispose, reactive } from 'vue'
import { hasNoAnswer, tellFailure } from '@/api/failure'
import { confirm, UserError } from '@/common/utils/messages'
import { toast } from '@/platform/feedback'
import { limitConcurrency } from '@/platform/limitConcurrency'
import { log } from '@/platform/log'
import { onRenew } from '@/platform/page'
import { onLeave, renewPages } from '@/platform/pages'
import { compress, pickFiles, type FileKind, type PickOptions } from '@/platform/pictures'
import type { Transfer } from '@/platform/upload'
import type { Checks } from './checks'
import { sendFile, UnsuitableFile, type PictureService, type Stored } from './pictureService'
import { confirmRepeat, tellDoubt } from './useSubmit'

export { UnsuitableFile }
export type { PictureService, Stored }

export interface Picture<S extends Stored = Stored> {
  id: number
  kind: FileKind
  /** The file name. */
  name: string
  /** The address of the thumbnail. Missing until it has been created, and for formats that the web view can't read. */
  src?: string
  file?: File
  stored?: S
  /** "picked": there is no service, so the file is sent with the form. */
  state: 'picked' | 'sending' | 'stored' | 'failed' | 'removing'
  /** Why the upload failed. */
  note: string
  /** A retry can't help: it can only be removed. */
  unsuitable?: boolean
  /** Its deletion got no answer. */
  isUnanswered?: boolean
  /** Its address, if adding it to its record got no answer. The record may contain it. */
  doubtfulUrl?: string
  /** It was in a form that got no answer, so a record may refer to it. */
  isSent?: boolean
  /** It was added to its record after the record was last loaded. */
  isNew?: boolean
  percent: number
}

/** Returns the kind of a stored file from its address. The services use lower-case file extensions. */
export const kindOf = (url: string): FileKind => (/\.(mp4|mov|avi|3gp)$/.test(url) ? 'video' : 'picture')

let lastId = 0

/** Creates the entry of a picture that is already stored. */
export const storedPicture = <S extends Stored>(stored: S, small = (url: string) => url, id = ++lastId): Picture<S> =>
  ({ id, kind: kindOf(stored.url), name: stored.name ?? '', src: small(stored.url), stored, state: 'stored', note: '', percent: 100 })

export interface PicturesOptions<S extends Stored = Stored> {
  /** Uploads each picture when it is picked. Without a service, they are only picked, and the form sends them. */
  service?: PictureService<S>
  /** The largest number of pictures; 9 by default. */
  max?: number
  /** For example `{ cameraOnly: true }`, or `{ count: 1 }` to pick one at a time. */
  pick?: Omit<PickOptions, 'kind'>
  /** Checks the picked files together; there is only room for `room` of them. Returns the reason to refuse them, an empty text if the user already knows it, or undefined to accept them. */
  refuse?(files: File[], kind: FileKind, room: number): string | undefined | Promise<string | undefined>
  /** Toast if the user has picked nothing. */
  none?: string
  /** Toast if there is no room left. Without it, the tile to add pictures disappears. */
  full?: string
  /** Runs after each upload. */
  onStored?(): void
  /** Runs after a picture was removed. */
  onRemoved?(picture: Picture<S>): void
  /** Shows the reason of a failure; in a toast by default. */
  tell?(reason: string): unknown
}

/** Texts for the check of a form's pictures. */
export interface PictureWords {
  /** Requires a picture: the text if there is none. */
  missing?: string
  /** The text if an upload is running or has failed. */
  unfinished?: string
  /** The label of the form row to mark, if the texts don't contain it in 【】. */
  row?: string
}

/** The pictures of one form field. All properties are reactive. */
export interface Pictures<S extends Stored = Stored> {
  readonly list: readonly Picture<S>[]
  readonly max: number
  readonly full?: string
  /** The service adds each picture to its record at once, so leaving the form loses none. */
  readonly savedAtOnce: boolean
  /** The stored pictures, in the order shown. */
  readonly stored: S[]
  /** The addresses of the stored pictures, for the form to send. */
  readonly urls: string[]
  /** An upload is running. */
  readonly sending: boolean
  /** An upload is running or has failed. */
  readonly unfinished: boolean
  /** Returns a check for the form: `insist([photos.check({ missing: '请上传图片！' }), …])`. */
  check(words?: PictureWords): Checks[number]
  /** Lets the user pick pictures, and adds them. */
  pick(kind?: FileKind): Promise<void>
  add(files: File[], kind?: FileKind): Promise<void>
  /** Removes a picture. If the service can delete stored ones, it does so first. */
  remove(picture: Picture<S>): Promise<void>
  /** Repeats a failed upload. */
  retry(picture: Picture<S>): Promise<void>
  /** Replaces the stored pictures with those of a record. Running and failed uploads stay. */
  setStored(stored: readonly (S | string)[] | null | undefined): void
  clear(): void
}

/** On a weak network, thirty uploads at once would all time out. */
const twoAtOnce = limitConcurrency(2)

/** Photo formats of phones that not every web view can read, but the services can. */
const isPhoneFormat = ({ type, name }: File) => /hei[cf]|tiff?$|dng$/i.test(type || name)

/** Creates a thumbnail and returns its address, or undefined if only the service can read the format. Rejects with a `UserError` if the file isn't a picture. */
async function createThumbnail(file: File): Promise<string | undefined> {
  try {
    return URL.createObjectURL(await compress(file, { side: 300, quality: 80 }))
  } catch (error) {
    if (isPhoneFormat(file)) return
    log.write('no picture', error)
    throw new UserError('所选文件不是图片，未添加')
  }
}

/** The text on a failed tile. It always says that the upload failed, because the reason alone may not. */
function noteOf(reason: string): string {
  if (!reason || reason.includes('重试')) return '重新上传！'
  return reason.includes('失败') ? reason : `上传失败: ${reason}`
}

/** The pictures of services with a `record`, by record: their uploads continue without a page. */
const byRecord = new Map<string, Pictures>()

onLeave(async () => {
  // The user may not have noticed a failure behind another page.
  const wouldBeLost = [...byRecord.values()].some(({ list }) => list.some(({ state, unsuitable }) => state === 'sending' || (state === 'failed' && !unsuitable)))
  return !wouldBeLost || confirm('有图片尚未上传成功，现在退出会丢失', { title: '提示', confirmText: '仍要退出', cancelText: '继续上传' })
})

/**
 * The pictures of one form field. They are dropped when the page closes, unless their service has a `record`: then uploads
 * continue, and the page finds them when it is opened again. Call it before you request the record: a picture that finishes
 * meanwhile may be missing in the answer.
 *
 * To create a field after the setup, for example for an added row, use the page's scope: `const scope = getCurrentScope()!`
 * in the setup, then `scope.run(() => usePictures(…))`.
 */
export function usePictures<S extends Stored = Stored>(options: PicturesOptions<S> = {}): Pictures<S> {
  const record = options.service?.record
  const kept = record ? byRecord.get(record) as Pictures<S> | undefined : undefined
  // Once all are finished, only the record says which ones it has.
  const pictures = kept?.unfinished ? kept : createPictures(options)
  if (record) byRecord.set(record, pictures as Pictures<never>)
  // This also cancels uploads that haven't started yet.
  else onScopeDispose(pictures.clear)
  // The page reloads after a lost answer: a stored record may then refer to the pictures, so they must not be deleted.
  if (!record && options.service?.remove && hasInjectionContext()) onRenew(() => pictures.list.forEach(picture => (picture.isSent = true)))
  return pictures
}

function createPictures<S extends Stored>({ service, max = 9, pick, refuse, none, full, onStored, onRemoved, tell }: PicturesOptions<S>): Pictures<S> {
  const list = reactive([]) as Picture<S>[]
  /** The running uploads, by the id of the picture. */
  const transfers = new Map<number, Transfer>()
  /** Removed while the service was still storing them. They are deleted there afterwards. */
  const unwanted = new Set<number>()
  /** The addresses of pictures that were deleted from their record. It may have been requested before that. */
  const deleted = new Set<string>()
  const has = (picture: Picture<S>) => list.includes(picture)
  const roomLeft = () => max - list.length

  function drop(picture: Picture<S>): void {
    if (!has(picture)) return
    list.splice(list.indexOf(picture), 1)
    transfers.get(picture.id)?.abort()
    if (picture.file && picture.src) URL.revokeObjectURL(picture.src)
  }

  async function deleteStored(stored: S, { remove, record }: PictureService<S>): Promise<void> {
    await remove?.(stored)
    if (record) deleted.add(stored.url)
  }

  async function showThumbnail(picture: Picture<S>): Promise<void> {
    try {
      picture.src = await createThumbnail(picture.file!)
    } catch (error) {
      drop(picture)
      tellFailure(error)
    }
  }

  async function send(picture: Picture<S>, using: PictureService<S>): Promise<void> {
    Object.assign(picture, { state: 'sending', note: '', percent: 0, doubtfulUrl: undefined })
    let uploadedUrl: string | undefined
    try {
      const stored = await twoAtOnce(async () => has(picture) ? sendFile(using, picture.file!, {
        kind: picture.kind,
        started: transfer => (has(picture) ? transfers.set(picture.id, transfer) : transfer.abort()),
        onProgress: percent => (picture.percent = percent),
        onUploaded: ({ url }) => (uploadedUrl = url)
      }) : undefined)
      if (!stored) return
      if (unwanted.has(picture.id)) await deleteStored(stored, using)
      if (!has(picture)) return
      deleted.delete(stored.url)
      // If the record was reloaded meanwhile, it may already contain the picture.
      const known = list.find(other => other.stored?.url === stored.url)
      if (known) drop(known)
      Object.assign(picture, { stored: known?.stored ?? stored, state: 'stored', isNew: !known })
      if (using.success && !pictures.unfinished) toast(using.success)
      onStored?.()
    } catch (error) {
      log.write('picture', error)
      const isDoubtful = using.record && uploadedUrl && hasNoAnswer(error)
      // Shows whether the record contains it, also if the user has removed it meanwhile.
      if (isDoubtful) renewPages()
      if (!has(picture)) return
      if (isDoubtful && pictures.urls.includes(uploadedUrl!)) return drop(picture)
      const reason = error instanceof UserError ? error.message : '上传失败'
      const unsuitable = error instanceof UnsuitableFile
      Object.assign(picture, { state: 'failed', unsuitable, note: unsuitable ? reason : noteOf(reason), doubtfulUrl: isDoubtful ? uploadedUrl : undefined })
      // Another page may be in front by now, so the doubt names what it is about.
      if (reason || isDoubtful) (tell ?? toast)(reason || '图片上传没有收到答复')
      if (isDoubtful) tellDoubt()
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
      const room = roomLeft()
      if (room <= 0) return void (full && toast(full))
      // Videos are always recorded new, one at a time.
      const files = await pickFiles({ kind, cameraOnly: kind === 'video', ...pick, count: Math.min(room, pick?.count ?? (kind === 'video' ? 1 : room)) })
      if (files.length) await pictures.add(files, kind)
      else if (none) toast(none)
    },
    async add(files, kind = 'picture') {
      const refusal = await refuse?.(files, kind, roomLeft())
      if (refusal !== undefined) return void (refusal && (tell ?? toast)(refusal))
      const room = roomLeft()
      if (files.length > room) toast(`最多选择${room}个文件，其余未添加`)
      const added = files.slice(0, room).map(file => {
        list.push({ id: ++lastId, kind, name: file.name, file, state: service ? 'sending' : 'picked', note: '', percent: 0 })
        // The reactive object from the list, so that the tile follows its changes.
        return list[list.length - 1]!
      })
      // Show all thumbnails before the uploads start.
      if (kind === 'picture') await Promise.all(added.map(showThumbnail))
      if (service) added.forEach(picture => void send(picture, service))
    },
    async remove(picture) {
      if (picture.state === 'removing') return
      if (!picture.stored) unwanted.add(picture.id)
      else if (service?.remove && !picture.isSent) {
        if (picture.isUnanswered && !(await confirmRepeat())) return
        picture.state = 'removing'
        try {
          await deleteStored(picture.stored, service)
        } catch (error) {
          Object.assign(picture, { state: 'stored', isUnanswered: hasNoAnswer(error) })
          tellFailure(error, tell)
          if (picture.isUnanswered) tellDoubt()
          return
        }
      }
      drop(picture)
      if (picture.doubtfulUrl) renewPages()
      onRemoved?.(picture)
    },
    async retry(picture) {
      if (picture.doubtfulUrl && !(await confirmRepeat())) return
      // A reload may have shown meanwhile that it is stored.
      if (service && picture.state === 'failed' && !picture.unsuitable) await send(picture, service)
    },

    setStored(records) {
      const old = new Map(list.flatMap(picture => {
        const url = picture.stored?.url ?? picture.doubtfulUrl
        return url ? [[url, picture]] : []
      }))
      const taken = (records ?? []).flatMap(record => {
        const stored = typeof record === 'string' ? { url: record } as S : record
        if (deleted.has(stored.url)) return []
        const known = old.get(stored.url)
        old.delete(stored.url)
        if (known?.doubtfulUrl) Object.assign(known, { state: 'stored', doubtfulUrl: undefined })
        return known ? Object.assign(known, { stored, isNew: false }) : storedPicture(stored, service?.small)
      })
      for (const picture of old.values()) {
        if (!picture.stored) continue
        // The record may have been requested before this picture was added to it.
        if (service?.record && picture.isNew) picture.isNew = false
        else drop(picture)
      }
      list.splice(0, list.length, ...taken, ...list.filter(picture => !taken.includes(picture)))
    },
    clear: () => list.slice().forEach(drop)
  }
  return pictures
}
