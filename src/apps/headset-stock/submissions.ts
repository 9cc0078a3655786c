import { reactive } from 'vue'

/**
 * The submissions of this run that are under way or have succeeded, by the document's number. The user may have left the
 * confirmation page before the answer, and be on the document's page.
 */
export const submissions = reactive(new Map<string, 'sending' | 'done'>())
