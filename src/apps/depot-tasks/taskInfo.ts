/*
 * Gives a page the loading of a task's plan, which settles the id first, then the permission, and
 * only then sends the request.
 */
import { dataOf } from '@/api/reply'
import { useLoaded } from '@/composables/useLoaded'
import { failureTexts } from '@/families/depot/replies'
import { usePage } from '@/platform/page'
import { $http, $PERMISSIONS, requirePermission } from './app'
import { neededId } from './neededId'

/** Loads the plan of a task. */
export function useTaskInfo(taskId: unknown) {
  const page = usePage()
  return useLoaded(async () => {
    const id = neededId(page, taskId)
    // If this rejects, the plan isn't requested.
    await requirePermission($PERMISSIONS.APP_TEAM_PLAN_QUERY)
    return dataOf($http.getTaskInfo(id), failureTexts('[获取任务详情:getTaskInfo]'))
  })
}
