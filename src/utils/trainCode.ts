import { trainCodeHosts } from '@/api/settings'
import { urlParmasToObj } from '@/common/utils/queryText'

/** What the code fixed to a seat's armrest or to a bar counter says; a text that is no such code says nothing. */
export interface TrainCode {
  /** The operator's ordering channel in every code of the present kind. */
  CHN?: string
  /** Identifies the printed code. */
  qrCode?: string
  type?: 'ARMRSET' | 'BAR' | (string & {})
  /** The train set; codes of bar counters have it. */
  bottomNo?: string
}

export const readTrainCode = (text: string): TrainCode => urlParmasToObj(text)

/** It belongs to the operator's ordering channel. */
export const isOrderingCode = ({ CHN }: TrainCode): boolean => CHN === 'orderfood'

/** One of the operator's hosts stands in the text, and its name ends there: a longer one is somebody else's. */
export const namesOperator = (text: string): boolean =>
  trainCodeHosts.some(host => text.split(host).slice(1).some(rest => /^([/?]|$)/.test(rest)))

/** The text names one of the operator's hosts, and a code. */
export const isOperatorCode = (text: string): boolean => namesOperator(text) && Boolean(readTrainCode(text).qrCode)

/** Printed in advance, to be bound to a place later. */
export const isSpareCode = ({ qrCode }: TrainCode): boolean => Boolean(qrCode?.includes('PV'))
