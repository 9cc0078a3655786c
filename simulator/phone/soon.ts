/** In a task of its own, also while a test holds the clock. */
export function soon(action: () => void): void {
  const { port1, port2 } = new MessageChannel()
  port1.onmessage = () => {
    port1.close()
    action()
  }
  port2.postMessage(null)
}
