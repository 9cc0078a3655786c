import { dialog, toast as showToast, type DialogAnswer, type DialogOptions } from '@/platform/feedback'

/** Shows a text for the given milliseconds, else long enough to read it: 200 for each character. */
export function toast(text: string | null | undefined, duration?: number): void {
  if (text) showToast(text, { duration: duration || text.length * 200 })
}

/** Tells why something has failed: nobody reads that in less than two seconds, however short it is. */
export const tellReason = (reason: string): void => showToast(reason, { duration: Math.max(2000, reason.length * 200) })

/** Ends an action early; its message is for the user, who has read all there is to say when it is empty. */
export class UserError extends Error {}

/** The user has no right to it: trying again can't help. */
export class PermissionError extends UserError {
  constructor(message = '权限不足，请联系管理员') {
    super(message)
  }
}

/** True only when the user tapped the confirming button. */
export const confirm = async (text = '确认是否继续操作？'): Promise<boolean> => (await dialog({ content: text })) === 'confirm'

/** Tells what the user must not miss: it stays until they have read it. */
export const notice = (content: string, options: Omit<DialogOptions, 'content' | 'showCancel'> = {}): Promise<DialogAnswer> =>
  dialog({ content, confirmText: '我知道了', showCancel: false, ...options })

export const show = {
  toastMessage: (text: string | null | undefined): void => void (text && showToast(text)),
  maintainMessage: (): void => showToast('系统维护中，该功能暂不可用')
}

export interface Question {
  concent: string
  /** Below it, and stands out: whom or what it is about. */
  about?: string
  cancelVal?: string
  confirmVal?: string
}

/** The question with buttons of its own wording; true only when confirmed. */
export const showModal = async ({ concent, about = '', cancelVal = '取消', confirmVal = '确认' }: Question): Promise<boolean> =>
  (await dialog({ content: about ? `${concent}\n${about}` : concent, strong: about, cancelText: cancelVal, confirmText: confirmVal })) === 'confirm'
