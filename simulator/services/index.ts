import type { Service } from '../service'
import depot from './depot'
import mediaMaintenance from './media-maintenance'
import userCentre from './user-centre'

/**
 * Every back-end service. Where two name a user for the same mini-app, the earlier one's is its default,
 * so the services of single mini-apps stand before the user centre.
 */
export const services: Service[] = [depot, mediaMaintenance, userCentre]
