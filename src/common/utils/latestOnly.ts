export const superseded = Symbol('superseded')

/**
 * Wraps an asynchronous step so that only its latest run counts. `run` returns the result, or `superseded` if a newer run
 * has started in the meantime, even if the older one has failed.
 */
export function latestOnly<A extends unknown[], T>(step: (...values: A) => Promise<T>) {
  let runs = 0
  return {
    async run(...values: A): Promise<T | typeof superseded> {
      const run = ++runs
      try {
        const result = await step(...values)
        return run === runs ? result : superseded
      } catch (error) {
        if (run === runs) throw error
        return superseded
      }
    },
    /** Ignores the result of the current run. */
    drop: () => void runs++
  }
}
