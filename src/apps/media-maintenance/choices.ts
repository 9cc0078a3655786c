import { replyReader } from '@/api/reply'

/**
 * Reads what there is to choose from, such as units, people or phenomena. Not every service that tells it does so with a
 * `returnCode`, so what has arrived is offered; only an answer that brings nothing can be a refusal.
 */
export const { dataOf: choicesOf } = replyReader(({ returnCode, code, data }) => Boolean(data) || String(returnCode ?? code) === '200')
