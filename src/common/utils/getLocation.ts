import type { Position } from '../../platform/host'
import { locate, locateAddress } from '../../platform/location'
import { log } from '../../platform/log'

async function told<T>(asked: Promise<T>): Promise<T> {
  log.write('发起定位')
  try {
    const answer = await asked
    log.write('APP定位成功：', answer)
    return answer
  } catch (error) {
    log.error('APP定位失败', error)
    throw error
  }
}

/** The address text of where the phone is. Rejects when there is no fix or no address service. */
export const getLocation = (): Promise<string> => told(locateAddress())

/** The fix itself, in the GCJ-02 datum. */
export const getPosition = (): Promise<Position> => told(locate())
