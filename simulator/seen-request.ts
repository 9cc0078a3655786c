/** A request as listed at `/backend/requests`. */
export interface SeenRequest {
  method: string
  /** Includes the base, such as "/gateway". */
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  /** JSON is parsed, forms are records of their fields, multipart bodies are `SeenUpload`; anything else is text. */
  body: unknown
}

export interface SeenUpload {
  fields: Record<string, string>
  files: { field: string; name: string; type: string; size: number }[]
}

export async function seenBody(bytes: ArrayBuffer | undefined, type: string): Promise<unknown> {
  if (!bytes?.byteLength) return undefined
  if (type.startsWith('multipart/')) return seenUpload(await new Response(bytes, { headers: { 'Content-Type': type } }).formData())
  const text = new TextDecoder().decode(bytes)
  if (type.startsWith('application/x-www-form-urlencoded')) return Object.fromEntries(new URLSearchParams(text))
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

function seenUpload(form: FormData): SeenUpload {
  const upload: SeenUpload = { fields: {}, files: [] }
  for (const [field, value] of form) {
    if (typeof value === 'string') upload.fields[field] = value
    else upload.files.push({ field, name: value.name, type: value.type, size: value.size })
  }
  return upload
}
