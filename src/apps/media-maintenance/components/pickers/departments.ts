/*
 * Asks for one unit's departments and renames their fields; missing data or a missing list gives
 * an empty array, and a rejected request reaches the caller.
 */
import { anyDataOf } from '@/api/reply'
import { $http } from '../../app'
import type { Id } from '../../orders'
import type { Department } from '../../organisation'

/** Loads the business departments of a unit. */
export async function departmentsOf(unit: Id): Promise<Department[]> {
  const { manageDeptList } = await anyDataOf($http.getStation({ deptId: unit })) ?? {}
  return (manageDeptList ?? []).map(({ manageDeptId, manageDeptName }) => ({ deptId: manageDeptId, deptName: manageDeptName }))
}
