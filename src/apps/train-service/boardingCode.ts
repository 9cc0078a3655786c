import { hasOperatorHost, readTrainCode } from '@/utils/trainCode'
import type { PrintedCode } from './endpoints'

/** The request that finds the train set of a scanned code. */
export interface Lookup {
  call: 'getTrainByPqCode' | 'getTrainInfoByGtCode' | 'getTrainInfoByPqCode'
  sent: PrintedCode
}

/** Besides the current codes there are two kinds of old ones. Returns undefined for any other text. */
export function lookupOf(text: string): Lookup | undefined {
  if (text.includes('CHN') && hasOperatorHost(text)) {
    return { call: 'getTrainByPqCode', sent: { pqCode: readTrainCode(text).qrCode } }
  }
  if (!text.includes('PQ')) return undefined
  if (text.includes('gt')) return { call: 'getTrainInfoByGtCode', sent: { gtCode: getQueryVariable(text, 'gt') } }
  return { call: 'getTrainInfoByPqCode', sent: { pqCode: text.slice(text.lastIndexOf('/') + 1) } }
}

/** Returns an empty text if the address has no such parameter. */
function getQueryVariable(address: string, name: string): string {
  const pairs = (address.split('?')[1] ?? '').split('&').map(pair => pair.split('='))
  return pairs.find(([known]) => known === name)?.[1] ?? ''
}
