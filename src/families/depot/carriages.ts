import type { Envelope, Reply } from '@/api/client'
import { tellFailure } from '@/api/failure'
import { dataOf, type Words } from '@/api/reply'
import { failureTexts } from './replies'

const formWords = { ...failureTexts('[获取车厢号:getCarriages]', '服务异常 数据提交失败'), refused: '服务异常 请稍后重试' }

/** As many as any train set has, for when the service cannot tell. */
export const allCarriages: (number | string)[] = Array.from({ length: 20 }, (_, index) => index + 1)

/** The carriages of a train set, for a form that has to offer some. */
export async function carriagesFrom(call: Promise<Reply<Envelope<(number | string)[]>>>, words: Words = formWords): Promise<(number | string)[]> {
  try {
    return [...(await dataOf(call, words)) ?? []]
  } catch (error) {
    tellFailure(error)
    return allCarriages
  }
}
