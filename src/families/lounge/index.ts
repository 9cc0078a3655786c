import { createClient, type ClientSettings } from '@/api/client'
import { onMainGateway, unquotingBase } from '@/api/environments'
import { everyReplyRule } from '@/api/rules'
import { confirm } from '@/common/utils/messages'

/** What the lounge mini-apps share, and those that use the lounge client. */
export { time as $time } from '@/common/utils/dates'

interface Question {
  concent: string
  /** Emphasised on a line of its own: the person or thing that the question is about. */
  about?: string
  cancelVal?: string
  confirmVal?: string
}

/** `confirm`, with the names and texts of the lounge screens. */
export const $showModal = ({ concent, about = '', cancelVal = '取消', confirmVal = '确认' }: Question): Promise<boolean> =>
  confirm(about ? `${concent}\n${about}` : concent, { strong: about, cancelText: cancelVal, confirmText: confirmVal })

export const loungeClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: unquotingBase(onMainGateway),
    replyRule: everyReplyRule,
    lines: { base: 'retquest host', call: 'retquest config' },
    ...settings
  })
