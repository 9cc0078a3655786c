/** Wraps a request so that calls made while it is running share its answer instead of sending it again. */
export function shareRequest<T>(ask: () => Promise<T>): () => Promise<T> {
  let asking: Promise<T> | undefined
  return () => (asking ??= ask().finally(() => (asking = undefined)))
}
