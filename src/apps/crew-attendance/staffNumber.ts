import { toast } from '@/platform/feedback'
import { usePage } from '@/platform/page'
import type { CrewUser } from './crewUser'

/** Whether the user has a staff number. If not, shows a message and closes the page. */
export function useStaffNumber({ employeeId }: CrewUser): boolean {
  const page = usePage()
  if (employeeId) return true
  toast('未查询到员工号，请联系管理员')
  page.later(1500, () => page.back())
  return false
}
