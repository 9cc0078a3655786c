import type { Envelope, Reply } from '../../api/client'
import { dataOf, failureTexts } from '../../api/depotReplies'
import { tellFailure } from '../../api/failure'

const texts = { ...failureTexts('[获取车厢号:getCarriages]', '服务异常 数据提交失败'), refused: '服务异常 请稍后重试' }

/** The carriages of a train set. While the service cannot tell, as many as any train set has. */
export async function carriagesFrom(call: Promise<Reply<Envelope<(number | string)[]>>>): Promise<(number | string)[]> {
  try {
    return (await dataOf(call, texts)) ?? []
  } catch (error) {
    tellFailure(error)
    return Array.from({ length: 20 }, (_, index) => index + 1)
  }
}

/** Options that read as what they stand for. */
export const optionsOf = <Value extends string | number>(values: readonly Value[]) => values.map(value => ({ label: String(value), value }))
