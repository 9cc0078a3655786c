import { refuse, type Sent } from './routes'
import type { BackEnd } from './service'

/** The gateway refuses larger files. */
const LARGEST = 20 * 1024 * 1024

/** Handles an upload as most services do: `post('/minio/upload', keepUpload(backEnd))`. */
export const keepUpload = (backEnd: BackEnd) => ({ file }: Sent<{ file: File }>) => {
  if (!(file instanceof File)) refuse('请选择要上传的文件')
  if (file.size > LARGEST) refuse('文件最大不能超过20M', 413)
  return { url: backEnd.keepFile(file), name: file.name }
}
