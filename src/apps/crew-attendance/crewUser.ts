import { reactive } from 'vue'
import { fromJson } from '@/common/utils/json'
import type { LaunchArguments } from '@/frame/launch'
import { toast } from '@/platform/feedback'
import type { UserInfo } from '@/utils/user'

export interface CrewUser {
  userName?: string
  userId?: number | string
  userPost?: string
  employeeId?: string
}

/** Who uses the mini-app: the staff app hands it over at launch. */
export const crew = reactive({
  user: {} as CrewUser,
  /** Absent when none were handed over. */
  permissions: undefined as string[] | undefined
})

/** Whether the user holds one of the posts. */
export const hasPermissions = (posts: string[]): boolean => posts.includes(crew.user.userPost ?? '')

export function formatUser({ userName, userId, postName, employeeId }: UserInfo): CrewUser {
  if (!postName) toast('没有权限，请联系管理员')
  return { userName, userId, userPost: postName, employeeId }
}

/** Both may come as their JSON texts. */
const whole = <T>(value: unknown) => (typeof value === 'string' ? fromJson<T>(value) : (value as T))

export function takeOver({ user, permissions }: LaunchArguments): void {
  if (user) crew.user = formatUser(whole(user))
  if (permissions) crew.permissions = whole(permissions)
}
