import { namesOperator, readTrainCode } from '@/utils/trainCode'
import type { PrintedCode } from './endpoints'

/** Who knows the train set of a scanned code, and what to ask with. */
export interface Lookup {
  call: 'getTrainByPqCode' | 'getTrainInfoByGtCode' | 'getTrainInfoByPqCode'
  sent: PrintedCode
}

/** Besides the present codes there are former ones in two forms. Any other text says nothing. */
export function lookupOf(text: string): Lookup | undefined {
  if (text.includes('CHN') && namesOperator(text)) {
    return { call: 'getTrainByPqCode', sent: { pqCode: readTrainCode(text).qrCode } }
  }
  if (!text.includes('PQ')) return undefined
  if (text.includes('gt')) return { call: 'getTrainInfoByGtCode', sent: { gtCode: getQueryVariable(text, 'gt') } }
  return { call: 'getTrainInfoByPqCode', sent: { pqCode: text.slice(text.lastIndexOf('/') + 1) } }
}

/** Empty where the address does not name it. */
function getQueryVariable(address: string, name: string): string {
  const pairs = (address.split('?')[1] ?? '').split('&').map(pair => pair.split('='))
  return pairs.find(([known]) => known === name)?.[1] ?? ''
}
