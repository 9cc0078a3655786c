import { reactive, shallowRef } from 'vue'
import { dataOf } from '@/api/reply'
import { sameCode } from '@/common/utils/codes'
import { time } from '@/common/utils/dates'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { $http } from '../../app'
import type { Medium } from '../../media'
import type { Department, Person, Station } from '../../organisation'
import { keptWorkplace } from '../../workplace'
import { departmentsOf } from '../pickers/departments'

/** A station belongs to a department, and a department to a unit. */
export interface Place {
  unit?: Department
  department?: Department
  station?: Station
}

/** The first fields of both reports. */
export interface Basics extends Place {
  date: string
  approver?: Person
  medium?: Pick<Medium, 'mediaNum'> & { mediaId: Medium['mediaId'] | null }
}

/** Defaults: the user's own unit and department, with the manager of that business department as the approver. */
function defaults(): Partial<Basics> {
  const { companyId, company, deptId, deptName, holders } = keptWorkplace()
  const manager = deptName?.includes('经营部') ? holders['经营部经理'] : undefined
  return {
    ...(companyId && { unit: { deptId: companyId, deptName: company ?? '' } }),
    ...(deptId && { department: { deptId, deptName: deptName ?? '' } }),
    ...(manager && { approver: { id: manager.userId, name: manager.userName } })
  }
}

/** The first fields of a report. Changing the place clears the fields that depend on it, and calls `onPlaceChange`. */
export function useBasics(initial: Partial<Basics> = {}, onPlaceChange = () => {}) {
  const basics = reactive<Basics>({ date: time.getCurrentDate(), ...defaults(), ...initial })
  const manager = latestOnly(({ deptId = '', deptName = '' }: Partial<Department> = {}) =>
    dataOf($http.selectManageCompanyUser({ manageCompanyId: deptId, manageCompanyName: deptName })))
  /** Pending while the department's manager is looked up. Reports wait for it before they are sent. */
  const managerLookup = shallowRef<Promise<void>>()
  /** Whether the user chose the approver. */
  let userChose = false

  /** Sets the department's manager as the approver. If that fails, the user has to choose one. */
  async function setManager() {
    const officer = await manager.run(basics.department).catch(() => undefined)
    if (officer === superseded) return
    managerLookup.value = undefined
    if (!Object.keys(officer ?? {}).length) return
    const { userId = '', userName = '' } = officer!
    basics.approver = { id: userId, name: userName }
  }

  /** Sets the approver and ignores a manager that is still being looked up. */
  function setApprover(person: Person | undefined) {
    manager.drop()
    managerLookup.value = undefined
    userChose = Boolean(person)
    basics.approver = person
  }

  function choosePlace({ unit, department, station }: Place) {
    Object.assign(basics, { unit, department, station, medium: undefined })
    if (!station) {
      // The old approver belongs to another department.
      setApprover(undefined)
      if (department) managerLookup.value = setManager()
    }
    onPlaceChange()
  }

  async function findManager() {
    const { unit, department } = basics
    const departments = unit && department && await departmentsOf(unit.deptId).catch(() => undefined)
    // The user has chosen another department in the meantime.
    if (basics.department !== department) return
    if (departments && !departments.some(({ deptId }) => sameCode(deptId, department.deptId))) basics.department = undefined
    if (!userChose) await setManager()
  }
  /** Call this when the page opens. Clears the default department if it doesn't belong to the unit, and looks up the manager. */
  const initialize = () => (managerLookup.value = findManager())

  return { basics, managerLookup, choosePlace, chooseApprover: setApprover, initialize }
}

/** Converts the fields to those of the service. */
export const basicFields = ({ date, unit, department, station, approver }: Basics) => ({
  inspectDate: date,
  companyId: unit?.deptId,
  companyName: unit?.deptName,
  deptId: department?.deptId,
  deptName: department?.deptName,
  stationId: station?.id,
  stationName: station?.name,
  reviewerId: approver?.id,
  reviewerName: approver?.name
})
