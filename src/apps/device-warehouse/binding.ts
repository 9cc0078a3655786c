import { $http, $store } from './app'
import { bodyOf } from './replies'

/** The state in which a device arrives. These codes differ from those of `equipState` in a device's record. */
export const scanInCodes = { new: 0, good: 1, faulty: 3, scrapped: 4 } as const
export type ScanInCode = (typeof scanInCodes)[keyof typeof scanInCodes]

/** Assigns a device to this warehouse. */
export const bind = (equipPqCode: string, equipState?: ScanInCode) =>
  bodyOf($http.updateCDH({ equipPqCode, cdh: $store.data.code, dcUser: $store.data.name, equipState }))
