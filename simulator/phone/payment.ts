import { draw } from './drawing'

export type PaymentResult = 'success' | 'failure'

const results: PaymentResult[] = []
let running: ((result: PaymentResult) => void) | undefined

export function settle(result: PaymentResult): void {
  if (running) running(result)
  else results.push(result)
}

/** The provider's own sheet lies over the mini-app until the order is paid or given up. */
export function pay(provider: 'wxpay' | 'alipay'): Promise<void> {
  return new Promise((resolve, reject) => {
    const { root, erase } = draw(`
      <div class="cashier">
        <div>
          <strong>${provider === 'alipay' ? '支付宝' : '微信支付'}</strong>
          <p>演示收银台，不会真实扣款</p>
          <button value="success">确认支付</button>
          <button value="failure">放弃支付</button>
        </div>
      </div>`)
    root.querySelectorAll('button').forEach(button => {
      button.onclick = () => settle(button.value as PaymentResult)
    })
    running = result => {
      running = undefined
      erase()
      if (result === 'success') resolve()
      else reject(new Error('payment cancelled'))
    }
    const ready = results.shift()
    if (ready) running(ready)
  })
}
