/** Limits how many asynchronous steps run at once. The others wait, and start in the order in which they came. */
export function limitConcurrency(limit: number) {
  const waiting: (() => void)[] = []
  let running = 0
  return async <T>(step: () => Promise<T>): Promise<T> => {
    if (running < limit) running++
    else await new Promise<void>(resolve => waiting.push(resolve))
    try {
      return await step()
    } finally {
      // The next step takes over this place, so `running` stays the same.
      const next = waiting.shift()
      if (next) next()
      else running--
    }
  }
}
