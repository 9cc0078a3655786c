import type { Position } from '@/platform/host'
import { addressOf, locate, withTimeout } from '@/platform/location'
import { log } from '@/platform/log'

/** The phone's position in the GCJ-02 datum. Rejects if it can't be determined. */
export async function getPosition(): Promise<Position> {
  log.write('发起定位')
  try {
    const position = await withTimeout(locate())
    log.write('APP定位成功：', position)
    return position
  } catch (error) {
    log.write('APP定位失败', error)
    throw error
  }
}

async function lookUp(): Promise<string> {
  const address = await addressOf(await getPosition())
  log.write('APP解析城市信息成功', address)
  return address
}

/** The address of the phone's position, or an empty text if the map service knows none. Rejects without a position or an answer. */
export const getLocation = (): Promise<string> => withTimeout(lookUp())
