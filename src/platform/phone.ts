import { host } from './host'

/* Other features of the phone and the staff app. */

/** Copies a text to the clipboard. Rejects if the phone refuses. */
export async function copyText(text: string): Promise<void> {
  const phone = host()
  if (phone.copy) return phone.copy(text)
  if (navigator.clipboard) return navigator.clipboard.writeText(text)
  throw new Error('No clipboard')
}

/** Vibrates, if the phone can. */
export const vibrate = (milliseconds: number): void => void navigator.vibrate?.(milliseconds)

/** Opens the dialler; the user starts the call. Removes "*" and "#", which could change the phone's settings. */
export function dial(text: string | number): void {
  const number = String(text).replace(/[^\d+,-]/g, '')
  const phone = host()
  if (phone.dial) phone.dial(number)
  else window.location.href = `tel:${number}`
}

/** Calls a native plugin of the staff app. Rejects if there is none. */
export async function callPlugin<Answer = unknown>(name: string, method: string, ...values: unknown[]): Promise<Answer> {
  const phone = host()
  if (!phone.plugin) throw new Error(`No plugin ${name}`)
  return (await phone.plugin(name, method, ...values)) as Answer
}

/** Locks the screen orientation, if the host can. */
export const lockOrientation = (orientation: 'portrait' | 'landscape' = 'portrait'): void =>
  void new Promise(resolve => resolve(host().lockOrientation?.(orientation))).catch(() => {})

export type PaymentProvider = 'wxpay' | 'alipay'

/** Passes a prepared order to a payment provider. Rejects if it was not paid. */
export async function pay(provider: PaymentProvider, order: unknown): Promise<void> {
  const phone = host()
  if (!phone.pay) throw new Error('No payment here')
  return phone.pay(provider, order)
}
