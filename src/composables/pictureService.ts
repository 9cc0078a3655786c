import type { Client, Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { SIGN_IN } from '@/api/rules'
import { isExpired, isSignedOut } from '@/api/signedOut'
import { UserError } from '@/common/utils/messages'
import { parsed } from '@/platform/http'
import { log } from '@/platform/log'
import { compress, type FileKind } from '@/platform/pictures'
import { startUpload, type Transfer } from '@/platform/upload'

/** A file as its service stores it: its address, and whatever else the form or a deletion needs. */
export interface Stored {
  url: string
  /** Only documents have one. */
  name?: string
}

/** The file can't be uploaded, and a retry can't help: the user can only remove it. */
export class UnsuitableFile extends UserError {}

/**
 * How a mini-app uploads its pictures, videos and documents. Most need only the first two settings:
 *
 *     export const photos: PictureService = { client, path: '/passenger-monitor/minio/upload' }
 *     usePictures({ service: { ...photos, fields: () => ({ workFlowId }) } })
 */
export interface PictureService<S extends Stored = Stored> {
  /** Provides the base address and the login, which is sent as `Authorization` without a prefix. */
  client: Pick<Client, 'baseUrl' | 'login'>
  /** Appended to the base address. */
  path: string
  /** Replaces the header with the login. */
  header?(): Record<string, string>
  /** Form fields to send with the file. */
  fields?(): Record<string, string> | Promise<Record<string, string>>
  /**
   * Identifies the record that the service adds each picture to as soon as it is uploaded. Uploads then continue when the
   * page is closed.
   */
  record?: string
  /** Milliseconds; 30,000 by default. */
  timeout?: number
  /** Prepares a picture for the upload; reduces it with `smaller` by default. Throws an `UnsuitableFile` if it can't be uploaded. */
  prepare?(picture: File): Promise<File>
  /** Larger pictures aren't sent, and the user is told the text. The size counts once the picture is prepared. */
  largest?: { bytes: number; text: string }
  /** Reads the reply, with `dataOf` by default. Throws a `UserError` with the reason if the file was not stored. */
  read?(call: Promise<Reply<Envelope<S>>>): Promise<S | undefined>
  /** A second call that adds the uploaded file to its record. The file counts as stored only after it. */
  join?(file: Stored): Promise<S | undefined>
  /** Text for the user if the service rejects the file as too large. */
  tooLarge?: string
  /** Deletes a stored file. If this rejects, the file stays. By default, files are only removed from the form. */
  remove?(stored: S): Promise<unknown>
  /** Returns the address of the thumbnail of a stored picture. */
  small?(url: string): string
  /** Toast after the last running upload, if none has failed. */
  success?: string
}

/** In bytes. On a weak network, two uploads of this size at once still finish before the timeout. */
const SMALL = 200_000

/**
 * Reduces a picture to a size that uploads on a weak network. With `quality` (in percent), small pictures are compressed too.
 * If the web view can't read the format, the picture is returned unchanged, because the service may be able to.
 */
export async function smaller(picture: File, quality?: number): Promise<File> {
  if (!quality && picture.size <= SMALL) return picture
  try {
    for (let side = 2400; ;) {
      const copy = await compress(picture, { side, quality: quality ?? 50 })
      if (copy.size <= 1.1 * SMALL) return copy
      side *= Math.sqrt(SMALL / copy.size)
    }
  } catch (error) {
    log.write('compress', error)
    return picture
  }
}

export interface SendOptions {
  /** "picture" by default. A "file" keeps its name. */
  kind?: FileKind
  /** Receives the transfer, to abort it. */
  started?(transfer: Transfer): void
  onProgress?(percent: number): void
  /** Runs once the file is uploaded, before the service's `join` adds it to a record. */
  onUploaded?(file: Stored): void
}

/** Uploads one file. Rejects with a `UserError` that has the reason, or no message if the user has already been told. */
export async function sendFile<S extends Stored>(service: PictureService<S>, picked: File, { kind = 'picture', started, onProgress, onUploaded }: SendOptions = {}): Promise<S> {
  const { client, path, header, fields, timeout = 30_000, prepare = smaller, largest, read = readUsual, tooLarge = '图片太大，上传失败' } = service
  const file = kind === 'picture' ? await prepare(picked) : picked
  if (kind === 'picture' && largest && file.size > largest.bytes) throw new UnsuitableFile(largest.text)
  const token = client.login.token()
  const transfer = startUpload({
    url: client.baseUrl() + path,
    header: header?.() ?? (token ? { Authorization: token } : {}),
    fields: await fields?.(),
    file,
    fileName: kind === 'file' ? file.name : uniqueName(file),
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
  onUploaded?.(stored)
  return service.join ? insistStored(await service.join(stored)) : stored
}

const failed = '上传失败'
function insistStored<S extends Stored>(stored: S | undefined): S {
  if (!stored?.url) throw new UserError(failed)
  return stored
}

/** Returns the stored file. A refusal without a reason gets the text "上传失败". */
const readUsual = <S extends Stored>(call: Promise<Reply<Envelope<S>>>) => dataOf(call, { refused: failed, status: failed, broken: failed })

/** Phones give many photos the same name, and a service may use it as the key. */
const uniqueName = ({ name, type }: File) =>
  `${Date.now()}${Math.random().toString(36).slice(2, 8)}${(/\.\w+$/.exec(name)?.[0] ?? (type.startsWith('video/') ? '.mp4' : '.jpg')).toLowerCase()}`
