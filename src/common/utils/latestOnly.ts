export const superseded = Symbol('overtaken')

/**
 * Wraps an asynchronous step so that only its latest run counts: `run` gives the result, or `overtaken`
 * when a newer run has started meanwhile. A failure of an overtaken run counts for nothing either.
 */
export function latestOnly<A extends unknown[], T>(step: (...values: A) => Promise<T>) {
  let runs = 0
  return {
    async run(...values: A): Promise<T | typeof superseded> {
      const mine = ++runs
      try {
        const result = await step(...values)
        return mine === runs ? result : superseded
      } catch (error) {
        if (mine === runs) throw error
        return superseded
      }
    },
    /** Whatever is under way no longer counts. */
    drop: () => void runs++
  }
}
