const key = <Name extends string>(name: Name) => `assistant:passengerServer:${name}` as const

/** What each key opens. */
export const PERMISSIONS = {
  /** Registering on a train as its purser, and leaving it. */
  purserBindBottomNo: key('purserBindBottomNo'),
  /** The same as a member of the crew. */
  trainMemberBoarding: key('trainMemberBoarding'),
  operatorPassengerService: key('operatorPassengerService'),
  queryOrders: key('queryOrders'),
  queryOrderDetail: key('queryOrderDetail'),
  operateOrder: key('operateOrder'),
  /** The list of all orders, in every state and only to read. */
  allOrders: key('relieveBindBottomNo33')
}
