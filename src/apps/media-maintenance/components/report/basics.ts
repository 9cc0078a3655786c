import { reactive } from 'vue'
import { accepted } from '@/api/returnCode'
import { time } from '@/common/utils/dates'
import { latest, overtaken } from '@/components/latest'
import { $http } from '../../app'
import { is } from '../../orders'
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
  const { companyId, company = '', deptId, deptName = '', holders } = keptWorkplace()
  const manager = deptName.includes('经营部') ? holders['经营部经理'] : undefined
  return {
    ...(companyId && { unit: { deptId: companyId, deptName: company } }),
    ...(deptId && { department: { deptId, deptName } }),
    ...(manager && { approver: { id: manager.userId, name: manager.userName } })
  }
}

/** The beginning of a report. What lies below a choice goes when the choice changes; `moved` hears of it. */
export function useBasics(handed: Partial<Basics> = {}, moved = () => {}) {
  const basics = reactive<Basics>({ date: time.getCurrentDate(), ...usual(), ...handed })
  const manager = latest($http.selectManageCompanyUser)
  /** The user has named the approver himself. */
  let named = false

  /** The department's manager approves, unless the user names somebody before the answer has come. */
  async function askManager() {
    const { deptId = '', deptName = '' } = basics.department ?? {}
    const reply = await manager.run({ manageCompanyId: deptId, manageCompanyName: deptName })
    if (reply === overtaken || !accepted(reply) || !Object.keys(reply.data.data ?? {}).length) return
    const { userId = '', userName = '' } = reply.data.data!
    basics.approver = { id: userId, name: userName }
  }

  function choosePlace({ unit, department, station }: Place) {
    Object.assign(basics, { unit, department, station, medium: undefined })
    if (!department) {
      manager.drop()
      basics.approver = undefined
    } else if (!station) {
      named = false
      void askManager()
    }
    moved()
  }

  function chooseApprover(person: Person) {
    manager.drop()
    named = true
    basics.approver = person
  }

  /** At opening: the department that was kept or handed over may not belong to the unit. */
  async function settle() {
    const { unit, department } = basics
    const known = unit && department && await departmentsOf(unit.deptId).catch(() => undefined)
    // The user may have been quicker.
    if (basics.department !== department) return
    if (known && !known.some(({ deptId }) => is(deptId, department.deptId))) basics.department = undefined
    if (!named) void askManager()
  }

  return { basics, choosePlace, chooseApprover, settle }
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
