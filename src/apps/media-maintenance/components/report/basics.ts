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

/** A station is looked after by a department of a unit. */
export interface Place {
  unit?: Department
  department?: Department
  station?: Station
}

/** What both reports begin with. */
export interface Basics extends Place {
  date: string
  approver?: Person
  medium?: Pick<Medium, 'mediaNum'> & { mediaId: Medium['mediaId'] | null }
}

/** Where the user works; who manages his business department approves. */
function usual(): Partial<Basics> {
  const { companyId, company, deptId, deptName, holders } = keptWorkplace()
  const manager = deptName?.includes('经营部') ? holders['经营部经理'] : undefined
  return {
    ...(companyId && { unit: { deptId: companyId, deptName: company ?? '' } }),
    ...(deptId && { department: { deptId, deptName: deptName ?? '' } }),
    ...(manager && { approver: { id: manager.userId, name: manager.userName } })
  }
}

/** The beginning of a report. What lies below a choice goes when the choice changes; `moved` hears of it. */
export function useBasics(handed: Partial<Basics> = {}, moved = () => {}) {
  const basics = reactive<Basics>({ date: time.getCurrentDate(), ...usual(), ...handed })
  const manager = latestOnly(({ deptId = '', deptName = '' }: Partial<Department> = {}) =>
    dataOf($http.selectManageCompanyUser({ manageCompanyId: deptId, manageCompanyName: deptName })))
  /** The department's manager is being found out; a report waits for him. */
  const naming = shallowRef<Promise<void>>()
  /** The user has named the approver himself. */
  let named = false

  /** The department's manager approves. Without an answer the user names somebody. */
  async function askManager() {
    const officer = await manager.run(basics.department).catch(() => undefined)
    if (officer === superseded) return
    naming.value = undefined
    if (!Object.keys(officer ?? {}).length) return
    const { userId = '', userName = '' } = officer!
    basics.approver = { id: userId, name: userName }
  }

  /** Whoever is named now counts, however late the manager's name arrives. */
  function nameApprover(person: Person | undefined) {
    manager.drop()
    naming.value = undefined
    named = Boolean(person)
    basics.approver = person
  }

  function choosePlace({ unit, department, station }: Place) {
    Object.assign(basics, { unit, department, station, medium: undefined })
    if (!station) {
      // The former one belongs to another department.
      nameApprover(undefined)
      if (department) naming.value = askManager()
    }
    moved()
  }

  async function findManager() {
    const { unit, department } = basics
    const known = unit && department && await departmentsOf(unit.deptId).catch(() => undefined)
    // The user may have been quicker.
    if (basics.department !== department) return
    if (known && !known.some(({ deptId }) => sameCode(deptId, department.deptId))) basics.department = undefined
    if (!named) await askManager()
  }
  /** At opening: the department that was kept or handed over may not belong to the unit. */
  const settle = () => (naming.value = findManager())

  return { basics, naming, choosePlace, chooseApprover: nameApprover, settle }
}

/** The fields by which both reports are sent. */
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
