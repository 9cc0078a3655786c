import type { Envelope, Reply } from '@/api/client'
import { tellLoadFailure } from '@/api/failure'
import { dataOf, type Words } from '@/api/reply'
import { failureTexts } from './replies'

const formWords = { ...failureTexts('[获取车厢号:getCarriages]', '服务异常 数据提交失败'), refused: '服务异常 请稍后重试' }

/** The carriages of the longest train set, to offer if the service fails. */
export const allCarriages: (number | string)[] = Array.from({ length: 20 }, (_, index) => index + 1)

/** Returns the carriages of a train set. If the call fails, it shows the reason and returns `allCarriages`, so that the form can still be used. */
export async function carriagesFrom(call: Promise<Reply<Envelope<(number | string)[]>>>, words: Words = formWords): Promise<(number | string)[]> {
  try {
    return [...(await dataOf(call, words)) ?? []]
  } catch (error) {
    tellLoadFailure(error)
    return allCarriages
  }
}
