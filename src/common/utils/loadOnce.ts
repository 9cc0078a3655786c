/** Wraps a request so that it is sent only once, and again only after a failure. */
export function loadOnce<T>(load: () => Promise<T>): () => Promise<T> {
  let answer: Promise<T> | undefined
  return () => (answer ??= load().catch(error => {
    answer = undefined
    throw error
  }))
}
