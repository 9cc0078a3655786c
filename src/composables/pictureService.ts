import type { Client, Envelope, Reply } from '@/api/client'
import { isUnanswered } from '@/api/failure'
import { dataOf } from '@/api/reply'
import { SIGN_IN } from '@/api/rules'
import { isExpired, isSignedOut } from '@/api/signedOut'
import { UserError } from '@/common/utils/messages'
import { parsed } from '@/platform/http'
import { log } from '@/platform/log'
import { compress, type FileKind } from '@/platform/pictures'
import { startUpload, type Transfer } from '@/platform/upload'

/** What a service keeps of a picture: the address that shows it, and what else the form or a deletion needs. */
export interface Stored {
  url: string
  /** Of a document. */
  name?: string
}

/** A picture that must not go as it is: trying again can't help. */
export class UnsuitableFile extends UserError {}

/**
 * Where the pictures of a mini-app go; videos and documents too. Most need only the first two:
 *
 *     export const photos: PictureService = { client, path: '/passenger-monitor/minio/upload' }
 *     usePictures({ service: { ...photos, fields: () => ({ workFlowId }) } })
 */
export interface PictureService<S extends Stored = Stored> {
  /** Gives the base address and the login, which goes along without a word before it. */
  client: Pick<Client, 'baseUrl' | 'login'>
  /** Behind the base address. */
  path: string
  /** In place of the login. */
  header?(): Record<string, string>
  /** Form fields beside the file. */
  fields?(): Record<string, string> | Promise<Record<string, string>>
  /** The record that each picture joins by itself once it is up. Its transfers go on when the page is left. */
  record?: string
  /** Milliseconds; half a minute when absent. */
  timeout?: number
  /** Makes a picked picture ready; with `smaller` when absent. Throws an `UnsuitableFile` for one that must not go. */
  prepare?(picture: File): Promise<File>
  /** Reads the reply as that of any other call, with `dataOf` when absent. A `UserError` tells why nothing was stored. */
  read?(call: Promise<Reply<Envelope<S>>>): Promise<S | undefined>
  /** The further call that makes an uploaded picture part of its record; it counts as stored only then. */
  join?(file: Stored): Promise<S | undefined>
  /** Asks the record for the picture, where no answer has told whether it has joined. */
  joined?(file: Stored): Promise<S | undefined>
  /** What the user reads when a picture is too large for the service. */
  tooLarge?: string
  /** Deletes a stored picture, which stays when this rejects. Nothing is sent when absent. */
  remove?(stored: S): Promise<unknown>
  /** The address of a stored picture's small form, for tiles. */
  small?(url: string): string
  /** Toasted when the last picture on its way has been stored, and none has failed. */
  success?: string
}

/** In bytes: a weak network carries two of them at once before either runs out of time. */
const LIGHT = 200_000

/**
 * A picture that a weak network can carry; with a quality (in percent), a small one is compressed too. It stays as it is
 * when it can't be made smaller: the service may know a form that this web view does not.
 */
export async function smaller(picture: File, quality?: number): Promise<File> {
  if (!quality && picture.size <= LIGHT) return picture
  try {
    for (let side = 2400; ;) {
      const copy = await compress(picture, { side, quality: quality ?? 50 })
      if (copy.size <= 1.1 * LIGHT) return copy
      side *= Math.sqrt(LIGHT / copy.size)
    }
  } catch (error) {
    log.write('compress', error)
    return picture
  }
}

export interface Sending {
  /** A document goes as it is, under its own name. */
  kind?: FileKind
  /** The transfer, which can be aborted. */
  started?(transfer: Transfer): void
  onProgress?(percent: number): void
}

/** Uploaded pictures of which nobody knows whether they have joined their record. */
const inDoubt = new WeakMap<File, Stored>()

/** None joins twice: after a lost answer the record is asked first. */
async function joinOnce<S extends Stored>({ join, joined }: PictureService<S>, picked: File, file: Stored): Promise<S | undefined> {
  const known = inDoubt.has(picked) ? await joined?.(file) : undefined
  inDoubt.delete(picked)
  if (known) return known
  try {
    return await join!(file)
  } catch (error) {
    if (!isUnanswered(error)) throw error
    const found = await joined?.(file).catch(() => undefined)
    if (found) return found
    inDoubt.set(picked, file)
    throw error
  }
}

/** Sends one file. Rejects with a `UserError` that tells why it was not stored, without words when the user knows. */
export async function sendFile<S extends Stored>(service: PictureService<S>, picked: File, { kind = 'picture', started, onProgress }: Sending = {}): Promise<S> {
  const { client, path, header, fields, timeout = 30_000, prepare = smaller, read = readUsual, tooLarge = '图片太大，上传失败' } = service
  const uploaded = inDoubt.get(picked)
  if (uploaded) return insistStored(await joinOnce(service, picked, uploaded))
  const file = kind === 'picture' ? await prepare(picked) : picked
  const token = client.login.token()
  const transfer = startUpload({
    url: client.baseUrl() + path,
    header: header?.() ?? (token ? { Authorization: token } : {}),
    fields: await fields?.(),
    file,
    fileName: kind === 'file' ? file.name : ownName(file),
    timeout,
    onProgress
  })
  started?.(transfer)

  const call = transfer.done.then(({ statusCode, data }) => ({ statusCode, data: (parsed(data) ?? {}) as Envelope<S>, header: {} }))
  const reply = await call.catch(() => undefined)
  const isLoginOver = !header && (isSignedOut({ reply }) || isExpired(reply?.data.returnCode))
  if (isLoginOver) throw new UserError(SIGN_IN)
  if (reply?.statusCode === 413 || String(reply?.data.returnCode) === '413') throw new UserError(tooLarge)
  const stored = insistStored(await read(call))
  return service.join ? insistStored(await joinOnce(service, picked, stored)) : stored
}

const failed = '上传失败'
function insistStored<S extends Stored>(stored: S | undefined): S {
  if (!stored?.url) throw new UserError(failed)
  return stored
}

/** What the service has stored; a refusal without a reason says only that it failed. */
export const readUsual = <S extends Stored>(call: Promise<Reply<Envelope<S>>>) => dataOf(call, { refused: failed, status: failed, broken: failed })

/** Phones give many photos the same name, and a service may keep them by it. */
const ownName = ({ name, type }: File) =>
  `${Date.now()}${Math.random().toString(36).slice(2, 8)}${(/\.\w+$/.exec(name)?.[0] ?? (type.startsWith('video/') ? '.mp4' : '.jpg')).toLowerCase()}`
