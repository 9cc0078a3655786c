import { reactive } from 'vue'

/**
 * How the last submission of a document ended, by the document's number. The user may have left the confirmation page by then,
 * and be on the document's page or on a new confirmation page.
 */
export const submissions = reactive(new Map<string, 'done' | 'unanswered'>())
