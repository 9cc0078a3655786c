import { hasNoAnswer } from '@/api/failure'
import { $http, $store } from './app'
import { bodyOf, lookUp } from './replies'

/** The state in which a device arrives. These codes differ from those of `equipState` in a device's record. */
export const scanInCodes = { new: 0, good: 1, faulty: 3, scrapped: 4 } as const
export type ScanInCode = (typeof scanInCodes)[keyof typeof scanInCodes]

/** Whether the device is registered in this warehouse. Asked if the reply to its registration was lost. */
export const isRegistered = async (equipPqCode: string): Promise<boolean> =>
  String((await lookUp.dataOf($http.pqCode({ equipPqCode })))?.storageCode) === String($store.data.code)

/** Assigns a device to this warehouse. Without an answer it tries once more, because doing it twice makes no difference. */
export async function bind(equipPqCode: string, equipState?: ScanInCode) {
  const send = () => bodyOf($http.updateCDH({ equipPqCode, cdh: $store.data.code, dcUser: $store.data.name, equipState }))
  return send().catch(error => {
    if (hasNoAnswer(error)) return send()
    throw error
  })
}
