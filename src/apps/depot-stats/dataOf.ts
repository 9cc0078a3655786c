import { RequestFailure, type Envelope, type Reply } from '../../api/client'
import { isSignedOut } from '../../api/rules'

/**
 * The data of a reply that is a success. Of any other ending the user reads the failure's message: `words` gives it
 * for a refusal, from what the service said. An expired login has its own dialog.
 */
export async function dataOf<Data>(call: Promise<Reply<Envelope<Data>>>, words: (said: string | undefined) => string): Promise<Data | undefined> {
  const reply = await call.catch(failure => {
    throw new RequestFailure(failure, '服务异常， 数据获取失败')
  })
  if (reply.data.success === true) return reply.data.data
  throw new RequestFailure(reply, isSignedOut({ reply }) ? '' : words(reply.data.msg))
}
