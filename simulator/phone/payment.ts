import { draw } from './drawing'
import { setCovered } from './foreground'
import { queueTask } from './queueTask'

/** "leave" returns to the mini-app with the payment still open: its result comes later, or never. */
export type PaymentResult = 'success' | 'failure' | 'leave'

const results: PaymentResult[] = []
let running: ((result: PaymentResult) => void) | undefined

export function settle(result: PaymentResult): void {
  if (running) running(result)
  else results.push(result)
}

/** Shows the payment provider's app over the mini-app until the order is paid, cancelled or left open. */
export function pay(provider: 'wxpay' | 'alipay'): Promise<void> {
  // A new payment cancels an open one.
  running?.('failure')
  return new Promise((resolve, reject) => {
    let erase: () => void
    function open() {
      setCovered(true)
      const drawing = draw(`
        <div class="cashier">
          <div>
            <strong>${provider === 'alipay' ? '支付宝' : '微信支付'}</strong>
            <p>演示收银台，不会真实扣款</p>
            <button value="success">确认支付</button>
            <button value="failure">放弃支付</button>
            <button value="leave">先返回小程序，稍后再付</button>
          </div>
        </div>`)
      drawing.root.querySelectorAll('button').forEach(button => {
        button.onclick = () => settle(button.value as PaymentResult)
      })
      erase = drawing.erase
    }
    function leaveOpen() {
      const { root, erase: remove } = draw('<button class="open-payment">有一笔支付未完成，返回收银台</button>')
      root.querySelector('button')!.onclick = () => {
        remove()
        open()
      }
      erase = remove
    }

    open()
    running = result => {
      erase()
      // The mini-app is in the foreground again before it gets the result.
      setCovered(false)
      if (result === 'leave') return leaveOpen()
      running = undefined
      queueTask(() => (result === 'success' ? resolve() : reject(new Error('payment cancelled'))))
    }
    const ready = results.shift()
    if (ready) running(ready)
  })
}
