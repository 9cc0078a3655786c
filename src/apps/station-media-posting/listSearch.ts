import { computed, ref } from 'vue'

/** Filters a list. Each search filters the results of the previous one; an empty search resets the filter. */
export function useListSearch<T>(all: () => readonly T[], text: (item: T) => string | number | null | undefined) {
  const words = ref<string[]>([])
  return {
    // The service sometimes sends numbers as names.
    shown: computed(() => all().filter(item => words.value.every(word => String(text(item) ?? '').includes(word)))),
    search: (word: string): void => void (words.value = word ? [...words.value, word] : [])
  }
}
