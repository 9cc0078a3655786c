import type { Envelope, Reply } from '@/api/client'
import { isSignedOut } from '@/api/rules'
import { Stopped } from '@/common/utils/messages'

/**
 * The data of a reply that is a success: this part of the depot service tells it by `success`. Anything else stops
 * the caller, and the user reads why: `words` gives the text for a refusal, from what the service said. An expired
 * login has its own dialog.
 */
export async function dataOf<Data>(call: Promise<Reply<Envelope<Data>>>, words: (said: string | undefined) => string): Promise<Data | undefined> {
  const reply = await call.catch(() => {
    throw new Stopped('服务异常， 数据获取失败')
  })
  if (reply.data.success !== true) throw new Stopped(isSignedOut({ reply }) ? '' : words(reply.data.msg))
  return reply.data.data
}
