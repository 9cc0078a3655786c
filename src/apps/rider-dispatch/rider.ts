/** Of the marks only their presence counts. */
export interface RiderInfo {
  userName?: string
  deptName?: string
  /** Where the meals are loaded. */
  stationName?: string
  checkInTime?: string | null
  signOutTime?: string | null
}

const ORDERS = '/pages/delivery/orderList/index'

/** Where the delivery post opens: who has signed out only looks on, even without having signed in. */
export function postOf({ checkInTime, signOutTime }: RiderInfo): [path: string, parameters?: { type: 'edit' | 'readonly' }] {
  if (signOutTime) return [ORDERS, { type: 'readonly' }]
  return checkInTime ? [ORDERS, { type: 'edit' }] : ['/pages/delivery/signIn/index']
}
