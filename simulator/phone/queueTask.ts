/** Runs the action in its own task, even if a test has stopped the timers. */
export function queueTask(action: () => void): void {
  const { port1, port2 } = new MessageChannel()
  port1.onmessage = () => {
    port1.close()
    action()
  }
  port2.postMessage(null)
}
