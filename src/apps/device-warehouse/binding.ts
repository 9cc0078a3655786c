import { $http, $store } from './app'
import { bodyOf } from './replies'

/** In what state a device comes in. These codes are not those of its state. */
export const scanInCodes = { new: 0, good: 1, faulty: 3, scrapped: 4 } as const
export type ScanInCode = (typeof scanInCodes)[keyof typeof scanInCodes]

/** Makes a device this warehouse's own. */
export const bind = (equipPqCode: string, equipState?: ScanInCode) =>
  bodyOf($http.updateCDH({ equipPqCode, cdh: $store.data.code, dcUser: $store.data.name, equipState }))
