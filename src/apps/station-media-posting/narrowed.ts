import { computed, ref } from 'vue'

/** Each search narrows what the last one has left; an empty one shows all again. */
export function useNarrowed<T>(all: () => readonly T[], text: (item: T) => string) {
  const words = ref<string[]>([])
  return {
    shown: computed(() => all().filter(item => words.value.every(word => text(item)?.includes(word)))),
    search: (word: string): void => void (words.value = word ? [...words.value, word] : [])
  }
}
