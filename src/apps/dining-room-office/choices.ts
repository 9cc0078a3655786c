import { optionsOf, type Option } from '@/common/utils/options'
import { female, male } from '@/components/icons'
import type { State } from '@/components/Tag.vue'

/* The fixed values of the service, with their texts. */

export const businessTypeList: Option<string>[] = [
  { value: 'DIRECT', label: '直营' },
  { value: 'JOIN', label: '加盟' },
  { value: 'COOPERATE', label: '合作' },
  { value: 'JOINTLY_OPERATED', label: '合营' },
  { value: 'BRAND_SELF', label: '品牌自营' }
]

export const unitList = optionsOf(['份', '个', '盒', '瓶', '盘', '件'])

export const paymentTypeList: Option<string>[] = [
  { value: 'CASH', label: '现金' },
  { value: 'WECHAT', label: '微信' },
  { value: 'MEMBER_CARD', label: '会员卡' },
  { value: 'COUPON', label: '优惠券' },
  { value: 'FREE_ORDER', label: '免单' },
  { value: 'COUCHER', label: '代金券' }
]

/** The text and icon for a member's `gender`. */
export const sexes: Record<string, { text: string; icon: string }> = { 0: { text: '男', icon: male }, 1: { text: '女', icon: female } }

/** The text and colour for each kind of balance change. */
export const billStates: Record<string, State> = {
  CONSUME: { text: '消费', tone: 'bad' },
  RECHARGE: { text: '充值', tone: 'good' }
}

export const labelIn = (list: readonly Option<string>[], value: unknown): string | undefined => list.find(option => option.value === value)?.label
