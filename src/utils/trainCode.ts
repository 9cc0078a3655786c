import { trainCodeHosts } from '@/api/settings'
import { urlParmasToObj } from '@/common/utils/queryText'

/** The content of the code on a seat's armrest or a bar counter. Empty for other texts. */
export interface TrainCode {
  /** "orderfood" in all current codes. */
  CHN?: string
  /** The id of the printed code. */
  qrCode?: string
  type?: 'ARMRSET' | 'BAR' | (string & {})
  /** The train set. Only in codes of bar counters. */
  bottomNo?: string
}

export const readTrainCode = (text: string): TrainCode => urlParmasToObj(text)

/** Whether the code is for ordering food. */
export const isOrderingCode = ({ CHN }: TrainCode): boolean => CHN === 'orderfood'

/** Whether the text contains one of the operator's hosts, with or without a port. A longer host name that only starts the same doesn't count. */
export const hasOperatorHost = (text: string): boolean =>
  trainCodeHosts.some(host => text.split(host).slice(1).some(rest => /^(:\d+)?([/?]|$)/.test(rest)))

/** Whether the text contains one of the operator's hosts and a code id. */
export const isOperatorCode = (text: string): boolean => hasOperatorHost(text) && Boolean(readTrainCode(text).qrCode)

/** Whether the code was printed in advance, to be assigned to a place later. */
export const isSpareCode = ({ qrCode }: TrainCode): boolean => Boolean(qrCode?.includes('PV'))
