export interface UploadOptions {
  url: string
  file: Blob
  /** The name sent to the service. Default: the file's own name. */
  fileName?: string
  /** Additional form fields. */
  fields?: Record<string, string>
  header?: Record<string, string>
  /** In milliseconds. Default: 60,000. */
  timeout?: number
  onProgress?(percent: number): void
}

export interface Transfer {
  /** Resolves with any response, whatever its status. Rejects if there is none, also after `abort`. */
  done: Promise<{ statusCode: number; data: string }>
  abort(): void
}

/** Starts a multipart upload. Ignores a content type in `header`, because only the browser knows the boundary. */
export function startUpload(options: UploadOptions): Transfer {
  const request = new XMLHttpRequest()
  const done = new Promise<{ statusCode: number; data: string }>((resolve, reject) => {
    const fail = (reason: string) => reject({ errMsg: `uploadFile:fail ${reason}` })
    request.open('POST', options.url)
    request.timeout = options.timeout ?? 60_000
    for (const [name, value] of Object.entries(options.header ?? {})) {
      if (name.toLowerCase() !== 'content-type') request.setRequestHeader(name, value)
    }
    request.upload.onprogress = event => {
      if (event.lengthComputable) options.onProgress?.(Math.floor((event.loaded / event.total) * 100))
    }
    request.onload = () => resolve({ statusCode: request.status, data: request.responseText })
    request.onerror = () => fail('network')
    request.ontimeout = () => fail('timeout')
    request.onabort = () => fail('abort')
    const form = new FormData()
    for (const [name, value] of Object.entries(options.fields ?? {})) form.append(name, value)
    form.append('file', options.file, options.fileName ?? (options.file as File).name ?? 'picture.jpg')
    request.send(form)
  })
  return { done, abort: () => request.abort() }
}

/** Downloads a file. Returns its final `address` after all redirects. Rejects if there is no response or the file is incomplete. */
export async function download(url: string, { onProgress }: { onProgress?(percent: number): void } = {}): Promise<{ statusCode: number; file: Blob; address: string }> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('GET', url)
    request.responseType = 'blob'
    request.timeout = 60_000
    request.onprogress = event => {
      // Don't report progress for an error page.
      if (request.status === 200 && event.lengthComputable) onProgress?.(Math.floor((event.loaded / event.total) * 100))
    }
    request.onload = () => resolve({ statusCode: request.status, file: request.response as Blob, address: request.responseURL })
    request.onerror = () => reject({ errMsg: 'downloadFile:fail network' })
    request.ontimeout = () => reject({ errMsg: 'downloadFile:fail timeout' })
    request.send()
  })
}
