import { expect, it } from 'vitest'
import { dialog, feedback, toast } from './feedback'

it('shows no failure beside a success', () => {
  toast('仓库已锁定')
  void dialog({ content: '是否重试？' })
  expect(feedback.toast?.text).toBe('仓库已锁定')
  void dialog({ content: '入库成功', icon: 'success' })
  expect(feedback.toast).toBeNull()
})
