import { $http, $store } from './app'
import { bodyOf, lookUp } from './replies'

/** In what state a device comes in. These codes are not those of its state. */
export const scanInCodes = { new: 0, good: 1, faulty: 3, scrapped: 4 } as const
export type ScanInCode = (typeof scanInCodes)[keyof typeof scanInCodes]

/** For an entry that got no answer: the device is in this warehouse's books. */
export const isEntered = async (equipPqCode: string): Promise<boolean> =>
  String((await lookUp.dataOf($http.pqCode({ equipPqCode })))?.storageCode) === String($store.data.code)

/** Makes a device this warehouse's own. */
export const bind = (equipPqCode: string, equipState?: ScanInCode) =>
  bodyOf($http.updateCDH({ equipPqCode, cdh: $store.data.code, dcUser: $store.data.name, equipState }))
