import { dialog, toast, type DialogAnswer, type DialogOptions, type ToastOptions } from '@/platform/feedback'

/** Shows a text. `duration` is in milliseconds. Default: 200 for each character. */
export function timedToast(text: string | null | undefined, duration?: number): void {
  if (text) toast(text, { duration: duration || text.length * 200 })
}

/** Shows why something has failed, for at least two seconds. */
export const tellReason = (reason: string, options?: ToastOptions): void => toast(reason, { duration: Math.max(2000, reason.length * 200), ...options })

/** Ends an action early. Its message is shown to the user. It is empty if they have already been told. */
export class UserError extends Error {
  /** The failure that it follows from. Chromium 92 drops this option of errors. */
  declare readonly cause: unknown

  constructor(message?: string, { cause }: { cause?: unknown } = {}) {
    super(message)
    this.cause = cause
  }
}

/** The user lacks a permission, so trying again can't help. */
export class PermissionError extends UserError {
  constructor(message = '权限不足，请联系管理员') {
    super(message)
  }
}

/** Asks the user. True only if they tapped the confirming button. */
export const confirm = async (text = '确认是否继续操作？', options: Omit<DialogOptions, 'content' | 'showCancel'> = {}): Promise<boolean> =>
  (await dialog({ content: text, ...options })) === 'confirm'

/** Shows something that the user must not miss. It stays until they close it. */
export const notice = (content: string, options: Omit<DialogOptions, 'content' | 'showCancel'> = {}): Promise<DialogAnswer> =>
  dialog({ content, confirmText: '我知道了', showCancel: false, ...options })

export const show = {
  toastMessage: (text: string | null | undefined): void => void (text && toast(text)),
  maintainMessage: (): void => toast('系统维护中，该功能暂不可用')
}
