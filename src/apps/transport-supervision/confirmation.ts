import { dialog } from '@/platform/feedback'

/** Asks before something is submitted, because that can't be undone. */
export const confirmed = async (): Promise<boolean> =>
  (await dialog({ title: '提交确认', content: '请确认是否提交，提交后将无法撤销', confirmText: '提交' })) === 'confirm'
