import { computed, shallowReactive } from 'vue'
import type { LivePage } from './pages'

/** The live pages, the one in front last. */
export const stack = shallowReactive<LivePage[]>([])
export const topPage = computed(() => stack[stack.length - 1])
