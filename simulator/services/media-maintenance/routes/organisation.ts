/*
 * Answers who and what can be chosen in forms: units, departments, stations, people and outside
 * firms. Nearly everything comes from the fixed sample organisation; only the holders of positions
 * are read from the books, as these can be changed while the simulator runs. Ids often arrive as
 * text, so they are converted before a strict comparison or passed to the lookup functions. People
 * leave mostly through asChoice, so that the selection trees share one format.
 */
import { matches, type Id } from '../../../framework'
import type { Books } from '../books'
import { get, post } from '../desk'
import {
  departments, maintenanceFirms, people, peopleOf, personOf, stations, unitOf, units, type Person
} from '../samples/organisation'

/**
 * Id and name are given twice, once as a tree node (id, label) and once as a user (userId,
 * userName).
 */
const asChoice = (person: Person) => ({ id: person.id, label: person.name, userId: person.id, userName: person.name })

const engineersOf = (deptId: unknown) => {
  // Starts from the unit that unitOf finds, so the id need not be compared with departments
  // directly. If there is no unit, no office matches and the list is empty.
  const unit = unitOf(deptId)
  const offices = departments.filter(each => each.unitId === unit?.deptId && each.kind === '工程部')
  return offices.flatMap(office => peopleOf(office.deptId))
}

/**
 * Unlike engineersOf, this compares the unit id itself, so the id of a department inside the unit
 * gives an empty list.
 */
const businessDepartments = (unitId: unknown) =>
  departments.filter(each => each.unitId === Number(unitId) && each.kind === '经营部')

/** Units, departments, stations and people to choose from. */
export const organisationRoutes = (books: Books) => [
  get('/getInfo', (_, { user, permissions }) => ({ user, permissions })),
  post('/rm/selectLoginUserInfo', (_, { person }) => {
    const unit = unitOf(person.deptId)
    // May be undefined when the person's deptId is not among the departments, which is why the
    // fields below fall back to blank strings.
    const own = departments.find(each => each.deptId === person.deptId)
    return {
      userId: person.id,
      userName: person.name,
      deptId: own?.deptId ?? '',
      deptName: own?.deptName ?? '',
      companyId: unit?.deptId ?? '',
      company: unit?.deptName ?? '',
      thirdDept: !!person.thirdDept,
      // Of several business departments, only the manager of the user's own can review their reports.
      defaultPositionList: books.positions
        .filter(each => each.companyId === unit?.deptId && each.userId !== ''
          && (!each.position.includes('经营部经理') || each.deptId === person.deptId))
        .map(({ position, userId, userName }) => ({ position, userId, userName }))
    }
  }),
  post<{ deptId: Id }>('/rm/treeselect', ({ deptId }) => ({
    manageDeptList: businessDepartments(deptId).map(each => ({ manageDeptId: each.deptId, manageDeptName: each.deptName }))
  })),
  get<{ deptName: string }>('/system/dept/list', ({ deptName }) =>
    units.filter(unit => matches(deptName, unit.deptName))),
  get<{ deptId: Id }>('/system/dept/selectStationByDeptId', ({ deptId }) =>
    stations.filter(station => station.deptId === Number(deptId))
      .map(({ stationId, stationName }) => ({ stationId, stationName }))),
  get('/system/dept/selectDeptUserTree', (_, { person }) =>
    departments.filter(each => each.unitId === unitOf(person.deptId)?.deptId)
      .map(each => ({ id: each.deptId, label: each.deptName, children: peopleOf(each.deptId).map(asChoice) }))),
  get<{ deptId: Id }>('/system/dept/selectDeptUserTreeV3', ({ deptId }) => peopleOf(deptId).map(asChoice)),
  get<{ companyId: Id }>('/system/dept/selectEngeDeptUserTree', ({ companyId }) =>
    engineersOf(companyId).map(asChoice)),
  get<{ manageCompanyId: Id }>('/system/dept/selectEngFullUser', ({ manageCompanyId }) =>
    engineersOf(manageCompanyId).filter(person => person.post === '工程部专职')
      .map(person => ({ userId: person.id, userName: person.name }))),
  get<{ manageCompanyId: Id }>('/system/dept/selectManageCompanyUser', ({ manageCompanyId }) => {
    // The title starts with the place, as in '云州南站经营部经理', so only its end is compared. The
    // department id picks out the right one among several.
    const held = books.positions.find(each => each.deptId === Number(manageCompanyId) && each.position.endsWith('经营部经理'))
    // The name is taken from the person found, not from the position. A vacant position has a
    // blank userId and leads to no person.
    const manager = personOf(held?.userId)
    return manager && { userId: manager.id, userName: manager.name }
  }),
  get<{ operator: string }>('/customer/cooperationMode/getSelectionList', ({ operator }) =>
    maintenanceFirms.filter(firm => !operator || String(firm.deptId) === operator).map(firm => ({
      id: firm.deptId,
      label: firm.deptName,
      children: people.filter(person => person.deptId === firm.deptId).map(asChoice)
    })))
]
