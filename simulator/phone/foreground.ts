let covered = false
const own = () => Object.getOwnPropertyDescriptor(Document.prototype, 'visibilityState')!.get!.call(document)
Object.defineProperty(document, 'visibilityState', { get: () => (covered ? 'hidden' : own()) })

/** Simulates another app coming to the front or leaving it. The mini-app gets the event that every web view sends. */
export function setCovered(over: boolean): void {
  if (covered === over) return
  covered = over
  document.dispatchEvent(new Event('visibilitychange'))
}
