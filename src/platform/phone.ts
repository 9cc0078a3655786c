import { host } from './host'

/* What the phone and the staff app do for a mini-app beyond showing it. */

/** Puts a text on the clipboard. Rejects when the phone refuses. */
export async function copyText(text: string): Promise<void> {
  const phone = host()
  if (phone.copy) return phone.copy(text)
  if (navigator.clipboard) return navigator.clipboard.writeText(text)
  throw new Error('No clipboard')
}

/** Lets the phone be felt for so many milliseconds, where it can. */
export const vibrate = (milliseconds: number): void => void navigator.vibrate?.(milliseconds)

/** Opens the dialler with a number; the user places the call. With "*" and "#" it could change the phone's settings. */
export function dial(text: string | number): void {
  const number = String(text).replace(/[^\d+,-]/g, '')
  const phone = host()
  if (phone.dial) phone.dial(number)
  else window.location.href = `tel:${number}`
}

/** Calls a native plugin of the staff app. Rejects where there is none. */
export async function callPlugin<Answer = unknown>(name: string, method: string, ...values: unknown[]): Promise<Answer> {
  const phone = host()
  if (!phone.plugin) throw new Error(`No plugin ${name}`)
  return (await phone.plugin(name, method, ...values)) as Answer
}

export type PaymentProvider = 'wxpay' | 'alipay'

/** Hands a prepared order to a payment provider. Rejects when it was not paid. */
export async function pay(provider: PaymentProvider, order: unknown): Promise<void> {
  const phone = host()
  if (!phone.pay) throw new Error('No payment here')
  return phone.pay(provider, order)
}
