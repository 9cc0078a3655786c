/*
 * Puts the detail component on a test page, feeds it from `useLoaded`, and reads from the DOM what
 * the user would see. The loads are replaced by prepared answers, or run through a real client
 * whose host replies with a fixed status. Loading is asynchronous, so a check that follows a tap
 * or a return to the page needs `flushPromises` before it.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { createClient, type Envelope, type Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { everyReplyRule } from '@/api/rules'
import { PermissionError, UserError } from '@/common/utils/messages'
import { useLoaded } from '@/composables/useLoaded'
import { feedback } from '@/platform/feedback'
import { back, push } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import Detail from './Detail.vue'

interface Order { state: string }

test('the slot is only shown once the record has arrived; after a refusal or an empty answer there is a retry button', async () => {
  // One answer is used up per load, in this order: refusal, null, '待处理', '已完成'. An unexpected
  // extra load would find the list empty and fail, as `shift()` then returns undefined.
  const answers = [() => Promise.reject(new UserError('订单不存在')), async () => null, async () => ({ state: '待处理' }), async () => ({ state: '已完成' })]
  const page = await openPage(defineComponent(() => {
    const order = useLoaded<Order>(() => answers.shift()!(), { eachShow: true })
    return () => h(Detail<Order>, { of: order }, { default: ({ record }: { record: Order }) => h('button', record.state) })
  }))
  // The retry button and the button in the slot both lie in `main`, so comparing the whole list
  // also proves that they aren't shown together.
  const shown = () => [...page.querySelectorAll('main button')].map(({ textContent }) => textContent)
  const again = async () => {
    page.querySelector<HTMLElement>('main button')!.click()
    await flushPromises()
  }

  expect(shown()).toEqual(['重试'])
  await again()
  expect(shown()).toEqual(['重试'])
  await again()
  expect(shown()).toEqual(['待处理'])

  // Leaving and returning shows the page again, which starts the fourth load because of
  // `eachShow`. The check right after `back()` runs before its answer can arrive.
  push('/trial')
  back()
  // The old record stays visible.
  expect(shown()).toContain('待处理')
  await flushPromises()
  expect(shown()).toEqual(['已完成'])
})

test('a missing permission is shown once, without a retry button', async () => {
  const page = await openPage(defineComponent(() => {
    const order = useLoaded(() => Promise.reject(new PermissionError()))
    return () => h(Detail, { of: order })
  }))
  expect(page.querySelector('main')!.textContent).toBe('权限不足，请联系管理员')
  // `toast` can be null, hence the fallback text. The message is already in the page, so a toast
  // with it would show it twice.
  expect(feedback.toast?.text ?? '').not.toContain('权限不足')
})

test('after an expired login, the retry button leads back to the staff app', async () => {
  const quit = vi.fn(async () => {})
  // Each request gets status 401, so the error comes from the client and its reply rule instead of
  // being made up here.
  window.host = { quit, send: async () => ({ statusCode: 401, data: null, header: {} }) }
  const client = createClient({ base: () => '', replyRule: everyReplyRule })
  const page = await openPage(defineComponent(() => {
    const order = useLoaded(() => dataOf<object>(client.request({ method: 'GET', url: '/order', header: {} }) as Promise<Reply<Envelope<object>>>))
    return () => h(Detail, { of: order })
  }))
  const button = page.querySelector<HTMLElement>('main button')!
  expect([page.querySelector('main p')!.textContent, button.textContent]).toEqual(['登录状态已失效', '返回重新登录'])
  button.click()
  expect(quit).toHaveBeenCalledOnce()
})
