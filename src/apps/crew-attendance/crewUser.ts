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

/** The user of the mini-app, from the launch text. */
export const crew = reactive({
  user: {} as CrewUser,
  /** Undefined if the launch text has none. */
  permissions: undefined as string[] | undefined
})

/** Whether the user has one of the posts. */
export const hasPermissions = (posts: string[]): boolean => posts.includes(crew.user.userPost ?? '')

function formatUser({ userName, userId, postName, employeeId }: UserInfo): CrewUser {
  if (!postName) toast('没有权限，请联系管理员')
  return { userName, userId, userPost: postName, employeeId }
}

/** The launch text contains the user and the permissions as records or as JSON texts. */
const parseIfText = <T>(value: unknown) => (typeof value === 'string' ? fromJson<T>(value) : (value as T))

export function setCrew({ user, permissions }: LaunchArguments): void {
  if (user) crew.user = formatUser(parseIfText(user))
  if (permissions) crew.permissions = parseIfText(permissions)
}
