import { shallowReactive } from 'vue'

/** The forms that have sent something and wait for the answer, each with the layer of its page. */
export const senders = shallowReactive(new Set<{ layer: string }>())

export const isSending = (layer: string): boolean => [...senders].some(form => form.layer === layer)
