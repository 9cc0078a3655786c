let covered = false
const own = () => Object.getOwnPropertyDescriptor(Document.prototype, 'visibilityState')!.get!.call(document)
Object.defineProperty(document, 'visibilityState', { get: () => (covered ? 'hidden' : own()) })

/** Another app comes to the front, or goes again: the mini-app hears of it as in every web view. */
export function cover(over: boolean): void {
  if (covered === over) return
  covered = over
  document.dispatchEvent(new Event('visibilitychange'))
}
