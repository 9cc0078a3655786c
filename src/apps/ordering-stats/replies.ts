import type { Envelope, Reply } from '@/api/client'
import { dataOf, type Words } from '@/api/reply'

/** Reads replies whose figures are valid with any return code. Without figures, the return code decides. */
export async function figuresOf<Figures>(call: Promise<Reply<Envelope<Figures>>>, words?: Words | string): Promise<Figures | undefined> {
  const reply = await call
  const { data } = reply.data
  return reply.statusCode === 200 && data && Object.keys(data).length ? data : dataOf(Promise.resolve(reply), words)
}

/** Shows no message if a call fails, because the screen itself shows the failure. */
export const SILENT = ''
