import { computed, ref } from 'vue'

/** Each search narrows what the last one has left; an empty one shows all again. A service may give a number where a name is meant. */
export function useNarrowed<T>(all: () => readonly T[], text: (item: T) => string | number | null | undefined) {
  const words = ref<string[]>([])
  return {
    shown: computed(() => all().filter(item => words.value.every(word => String(text(item) ?? '').includes(word)))),
    search: (word: string): void => void (words.value = word ? [...words.value, word] : [])
  }
}
