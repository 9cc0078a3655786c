import { time } from '@/common/utils/dates'

/** An order for a stay in a lounge, as the service sends it. */
export interface LoungeOrder {
  orderId: string
  orderStatus: 'PAID' | 'REFUNDING' | 'REFUND_AUDIT' | 'REFUNDED' | (string & {})
  /** The progress of the stay, for paid orders. */
  extStatus: 'WAIT_SERVICE' | 'SERVICING' | 'SERVICE_COMPLETE' | (string & {})
  /** "Y" after the guest was reminded to board. */
  isRemind: string
  vipRoomInfo: { vipRoomCn: string }
  vipRoomId: LoungeId
  contact: string
  contactPhone: string
  startStationTime: string
  trainNumber: string
  /** Seat and reminder are empty until the staff have entered them. */
  seatCode: string
  boardedRemindTime: string
  /** The code that the guest shows at the desk. */
  serviceCode: string
  /** The number of guests. Fewer may have been entered so far. */
  count: number
  vipRoomOrderCustomerList: Guest[]
  serviceStartTime: string
  serviceEndTime: string
  createTime: string
  payChannel: string
  payFinishTime: string
  paymentAmout: string | number
}

export const guestOf = ({ contact, contactPhone }: Pick<LoungeOrder, 'contact' | 'contactPhone'>): string => [contact, contactPhone].filter(Boolean).join(' ')

export type LoungeId = string | number

export interface Guest {
  customerName: string
  idNo: string
}

export const rights = ['query_order', 'confirm_entry', 'remind_boarding', 'confirm_leave', 'contact_passenger', 'initiate_refund'] as const
export type Right = (typeof rights)[number]

export type Stage = 'waiting' | 'served' | 'reminded' | 'done' | 'refunding'

type StateFields = Pick<LoungeOrder, 'orderStatus' | 'extStatus' | 'isRemind'>

/** Returns the stage of an order, or undefined for states that don't concern the lounge. */
export function stageOf({ orderStatus, extStatus, isRemind }: StateFields): Stage | undefined {
  if (['REFUNDING', 'REFUND_AUDIT', 'REFUNDED'].includes(orderStatus)) return 'refunding'
  if (orderStatus !== 'PAID') return undefined
  if (extStatus === 'SERVICING') return isRemind === 'Y' ? 'reminded' : 'served'
  return extStatus === 'WAIT_SERVICE' ? 'waiting' : extStatus === 'SERVICE_COMPLETE' ? 'done' : undefined
}

/** Returns the stage to show in a list. Completed refunds have none there, and on the tab "已提醒" all guests count as reminded. */
export function listedStageOf(order: StateFields, tab: TabName): Stage | undefined {
  const stage = order.orderStatus === 'REFUNDED' ? undefined : stageOf(order)
  return stage === 'served' && tab === '已提醒' ? 'reminded' : stage
}

/** The texts of a stage: `text` for the card in a list, `heading` and `hint` for the order page. */
export const stages = {
  waiting: { text: '待服务', tone: 'warn', heading: '等待服务中', hint: '请您根据乘客提供的信息，认真核对后完善旅客信息' },
  served: { text: '服务中', tone: 'accent', heading: '正在服务中', hint: '请您在乘车时间前15分钟提醒乘客登车，以免乘客延误乘车' },
  reminded: { text: '已提醒', tone: 'accent', heading: '已提醒登车', hint: '请再次口头提醒乘客登车，以免乘客遗漏短信提醒内容' },
  done: { text: '已完成', tone: 'good', heading: '服务已完成', hint: '请确认乘客是否已经离厅登车' },
  refunding: { text: '退款中', tone: 'bad', heading: '退款中', hint: '乘客/您已发起退款申请，请等待退款审核通过' }
} as const satisfies Record<Stage, object>

/** The next thing that the staff do with an order. */
export interface Step {
  text: string
  right: Right
  call: 'confirmIn' | 'boardingRemind' | 'confirmOut'
  question: string
  /** The text of the button that confirms the question. */
  yes: string
  success: string
}

export const steps: Record<Stage, Step | null> = {
  waiting: { text: '确认进厅', right: 'confirm_entry', call: 'confirmIn', question: '确认旅客进厅吗？', yes: '确认进厅', success: '确认进厅成功!' },
  served: {
    text: '提醒登车', right: 'remind_boarding', call: 'boardingRemind',
    question: '确定要发送登车提醒短信给旅客吗？', yes: '确定发送', success: '登车提醒成功!'
  },
  reminded: { text: '确认离厅', right: 'confirm_leave', call: 'confirmOut', question: '确认旅客已经离厅了吗？', yes: '确认离厅', success: '确认离厅成功!' },
  done: null,
  refunding: null
}

export const tabs = [
  { label: '全部', query: { orderStatus: '', extStatus: '', isRemind: '' } },
  { label: '待服务', query: { orderStatus: 'PAID', extStatus: 'WAIT_SERVICE', isRemind: '' } },
  { label: '服务中', query: { orderStatus: 'PAID', extStatus: 'SERVICING', isRemind: '' } },
  { label: '已完成', query: { orderStatus: 'PAID', extStatus: 'SERVICE_COMPLETE', isRemind: '' } },
  { label: '已提醒', query: { orderStatus: 'PAID', extStatus: 'SERVICING', isRemind: 'Y' } }
] as const
export type TabName = (typeof tabs)[number]['label']

/** Whether the guest should have been reminded by now. */
export const isReminderDue = ({ isRemind, boardedRemindTime }: Pick<LoungeOrder, 'isRemind' | 'boardedRemindTime'>, now: number): boolean =>
  isRemind === 'N' && now > time.timeToTimestamp(boardedRemindTime)

const channels: Record<string, string> = { UNPAY: '银联支付', ALIPAY: '支付宝支付', WECHAT: '微信支付' }
export const channelOf = ({ payChannel }: Pick<LoungeOrder, 'payChannel'>): string => channels[payChannel] ?? ''
