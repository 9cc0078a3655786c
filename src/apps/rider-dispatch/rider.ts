/** For `checkInTime` and `signOutTime` it only matters whether they are set. */
export interface RiderInfo {
  userName?: string
  deptName?: string
  /** The station where the meals are loaded. */
  stationName?: string
  checkInTime?: string | null
  signOutTime?: string | null
}

const ORDERS = '/pages/delivery/orderList/index'

/** The page that the delivery post opens. After signing out, riders can only read, even if they never signed in. */
export function postOf({ checkInTime, signOutTime }: RiderInfo): [path: string, parameters?: { type: 'edit' | 'readonly' }] {
  if (signOutTime) return [ORDERS, { type: 'readonly' }]
  return checkInTime ? [ORDERS, { type: 'edit' }] : ['/pages/delivery/signIn/index']
}
