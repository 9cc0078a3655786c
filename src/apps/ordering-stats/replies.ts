import type { Envelope, Reply } from '@/api/client'
import { dataOf, type Words } from '@/api/reply'

/** For calls that tell figures beside any code: those are taken as they come. A refusal without any, or with an empty list, is a failure. */
export async function figuresOf<Figures>(call: Promise<Reply<Envelope<Figures>>>, words?: Words | string): Promise<Figures | undefined> {
  const reply = await call
  const { data } = reply.data
  return reply.statusCode === 200 && data && Object.keys(data).length ? data : dataOf(Promise.resolve(reply), words)
}

/** The user hears nothing of a refusal: the screen tells whose figures it shows. */
export const SILENT = ''
