/** Parses a JSON text. Unlike the parser's own error, this one never quotes the text, which may hold a login. */
export function fromJson<T>(text: string): T {
  try {
    return JSON.parse(text)
  } catch {
    throw new SyntaxError('Not a JSON text')
  }
}
