import { UserError } from '@/common/utils/messages'
import type { Page } from '@/platform/page'

/** Returns an id that the page needs. If it is missing, the user sees the message and the page closes after 1.5 seconds. */
export function neededId(page: Page<unknown>, id: unknown, missing = '获取排班信息错误，请稍后重试'): number {
  if (Number(id)) return Number(id)
  page.later(1500, () => page.back())
  throw new UserError(missing)
}
