import { reactive } from 'vue'

/**
 * The last submission of each document, by the document's number. It is missing after a refusal. The user may have left the
 * confirmation page before the answer, and be on the document's page or on a new confirmation page.
 */
export const submissions = reactive(new Map<string, 'sending' | 'done' | 'unanswered'>())
