import { UserError } from '@/common/utils/messages'
import type { Page } from '@/platform/page'

/** The id that a page cannot do without. When it is missing the user reads so, and the page closes soon. */
export function neededId(page: Page<unknown>, id: unknown, missing = '获取排班信息错误，请稍后重试'): number {
  if (Number(id)) return Number(id)
  page.later(1500, () => page.back())
  throw new UserError(missing)
}
