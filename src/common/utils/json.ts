/** Parses JSON. Unlike the error of `JSON.parse`, this one never quotes the text, which may contain a login. */
export function fromJson<T>(text: string): T {
  try {
    return JSON.parse(text)
  } catch {
    throw new SyntaxError('Not a JSON text')
  }
}
