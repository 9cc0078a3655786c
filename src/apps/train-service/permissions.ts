const key = <Name extends string>(name: Name) => `assistant:passengerServer:${name}` as const

export const PERMISSIONS = {
  /** Registering on a train as its purser, and leaving it. */
  purserBindBottomNo: key('purserBindBottomNo'),
  /** The same as a crew member. */
  trainMemberBoarding: key('trainMemberBoarding'),
  operatorPassengerService: key('operatorPassengerService'),
  queryOrders: key('queryOrders'),
  queryOrderDetail: key('queryOrderDetail'),
  operateOrder: key('operateOrder'),
  /** The read-only list of all orders. */
  allOrders: key('relieveBindBottomNo33')
}
