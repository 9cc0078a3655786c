import type { Service } from '../service'
import depot from './depot'
import mediaMaintenance from './media-maintenance'
import userCentre from './user-centre'

/** Every back-end service; the user centre last, whose users stand in for mini-apps without any of their own. */
export const services: Service[] = [depot, mediaMaintenance, userCentre]
