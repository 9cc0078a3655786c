import { computed, shallowReactive } from 'vue'
import type { LivePage } from './pages'

/** The open pages. The last one is in front. */
export const stack = shallowReactive<LivePage[]>([])
export const topPage = computed(() => stack[stack.length - 1])
