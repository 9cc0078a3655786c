import { reactive } from 'vue'
import { hasNoAnswer } from '@/api/failure'
import { dataOf } from '@/api/reply'
import { sameCode } from '@/common/utils/codes'
import { time } from '@/common/utils/dates'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { $http } from '../../app'
import type { Medium } from '../../media'
import type { Department, Person, Station } from '../../organisation'
import { keptHolder, keptWorkplace } from '../../workplace'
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
  const { companyId, company, deptId, deptName } = keptWorkplace()
  const approver = deptName?.includes('经营部') ? keptHolder('经营部经理') : undefined
  return {
    ...(companyId && { unit: { deptId: companyId, deptName: company ?? '' } }),
    ...(deptId && { department: { deptId, deptName: deptName ?? '' } }),
    ...(approver && { approver })
  }
}

/** The first fields of a report. Changing the place clears the fields that depend on it, and calls `onPlaceChange`. */
export function useBasics(initial: Partial<Basics> = {}, onPlaceChange = () => {}) {
  const basics = reactive<Basics>({ date: time.getCurrentDate(), ...defaults(), ...initial })
  const manager = latestOnly(({ deptId = '', deptName = '' }: Partial<Department> = {}) =>
    dataOf($http.selectManageCompanyUser({ manageCompanyId: deptId, manageCompanyName: deptName })))
  /** Pending while the department's manager is looked up. */
  let managerLookup: Promise<void> | undefined
  let isUnanswered = false
  /** Whether the user chose the approver. */
  let userChose = false

  /** Sets the department's manager as the approver. If the service names none, the approver stays. */
  async function setManager() {
    isUnanswered = false
    const officer = await manager.run(basics.department).catch(error => void (isUnanswered = hasNoAnswer(error)))
    if (officer === superseded) return
    managerLookup = undefined
    if (!Object.keys(officer ?? {}).length) return
    const { userId = '', userName = '' } = officer!
    basics.approver = { id: userId, name: userName }
  }

  /** Sets the approver and ignores a manager that is still being looked up. */
  function setApprover(person: Person | undefined) {
    manager.drop()
    managerLookup = undefined
    isUnanswered = false
    userChose = Boolean(person)
    basics.approver = person
  }

  function choosePlace({ unit, department, station }: Place) {
    const isSameStation = station && sameCode(basics.station?.id, station.id)
    Object.assign(basics, { unit, department, station, medium: isSameStation ? basics.medium : undefined })
    if (!department) setApprover(undefined)
    else if (!station) managerLookup = setManager()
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
  const initialize = () => (managerLookup = findManager())
  /** Reports wait for this before they are sent, so that they don't go to the manager of another department. */
  const approverSettled = () => managerLookup ?? (isUnanswered ? (managerLookup = setManager()) : undefined)

  return { basics, choosePlace, chooseApprover: setApprover, initialize, approverSettled }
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
