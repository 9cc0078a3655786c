export const overtaken = Symbol('overtaken')

/**
 * Wraps an asynchronous step so that only its latest run counts: `run` gives the result, or `overtaken`
 * when a newer run has started meanwhile. A failure of an overtaken run counts for nothing either.
 */
export function latest<A extends unknown[], T>(step: (...values: A) => Promise<T>) {
  let runs = 0
  return {
    async run(...values: A): Promise<T | typeof overtaken> {
      const mine = ++runs
      try {
        const result = await step(...values)
        return mine === runs ? result : overtaken
      } catch (error) {
        if (mine === runs) throw error
        return overtaken
      }
    },
    /** Whatever is under way no longer counts. */
    drop: () => void runs++
  }
}
