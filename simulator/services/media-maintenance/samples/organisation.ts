/*
 * Keeps the organisation as plain lists linked by deptId: a station belongs to a department, a
 * department to a unit through unitId, and a person to a department or a maintenance firm. The
 * lookups at the end follow these links, and those that accept unknown ids convert them with
 * Number, so 3110 and '3110' find the same entry. The other samples build on these lists as they
 * load. Within these lookups and lists, only people is changed later, by addUsers.
 */
import type { SampleUser } from '../../../framework'

/** The organisation: business units with their departments, people and stations, and the maintenance firms. */

export interface Unit {
  deptId: number
  deptName: string
}

export interface Department extends Unit {
  /**
   * The deptId of the unit above this department, which unitOf follows.
   */
  unitId: number
  kind: '经营部' | '工程部' | '客服部'
}

export interface Person {
  id: number
  name: string
  /** A department, or a maintenance firm for external people. */
  deptId: number
  post: string
  /** Works for a third party and only inspects power banks and advertising screens. */
  thirdDept?: true
}

export interface Station {
  stationId: number
  stationName: string
  deptId: number
  /** The prefix of its media numbers. */
  code: string
}

export const units: Unit[] = [
  { deptId: 3100, deptName: '云州分公司' },
  { deptId: 3200, deptName: '澜江分公司' },
  { deptId: 3300, deptName: '青屏分公司' },
  { deptId: 3400, deptName: '宁原分公司（含宁西、宁北沿线各站经营管理中心）' },
  { deptId: 3500, deptName: '松渡分公司' }
]

export const departments: Department[] = [
  { deptId: 3110, deptName: '云州南站经营部', unitId: 3100, kind: '经营部' },
  { deptId: 3120, deptName: '云州站经营部', unitId: 3100, kind: '经营部' },
  { deptId: 3130, deptName: '云州东站经营部（筹）', unitId: 3100, kind: '经营部' },
  { deptId: 3180, deptName: '云州分公司工程部', unitId: 3100, kind: '工程部' },
  { deptId: 3190, deptName: '云州分公司客服部', unitId: 3100, kind: '客服部' },
  { deptId: 3210, deptName: '澜江站经营部', unitId: 3200, kind: '经营部' },
  { deptId: 3280, deptName: '澜江分公司工程部', unitId: 3200, kind: '工程部' },
  { deptId: 3310, deptName: '青屏西站经营部', unitId: 3300, kind: '经营部' },
  { deptId: 3410, deptName: '宁原北站及宁西沿线各站联合经营部', unitId: 3400, kind: '经营部' }
]

/**
 * Firm 5400 has no people, so peopleOf returns an empty list for it. A contract for it couldn't be
 * built, since contracts.ts reads the firm's name through its first person.
 */
export const maintenanceFirms: Unit[] = [
  { deptId: 5100, deptName: '云州恒光标识工程有限公司' },
  { deptId: 5200, deptName: '澜江明达光电维护有限公司' },
  { deptId: 5300, deptName: '中原轨道交通广告设施综合维护保养服务有限公司云州项目部' },
  { deptId: 5400, deptName: '青屏新联安装队' }
]

/**
 * orders.ts and users.ts name many of these ids directly and take their existence for granted, so
 * removing or renumbering such a person breaks them.
 */
export const people: Person[] = [
  { id: 311001, name: '陈晓峰', deptId: 3110, post: '巡检员' },
  { id: 311002, name: '周文静', deptId: 3110, post: '经营部经理' },
  { id: 311003, name: '刘子昂', deptId: 3110, post: '业务员' },
  { id: 311004, name: '吴建平', deptId: 3110, post: '防护员' },
  { id: 311005, name: '阿依努尔·艾尼瓦尔', deptId: 3110, post: '巡检员' },
  { id: 311006, name: '王佳怡', deptId: 3110, post: '第三方设备巡检员', thirdDept: true },
  { id: 312001, name: '何俊杰', deptId: 3120, post: '经营部经理' },
  { id: 312002, name: '孙丽娜', deptId: 3120, post: '业务员' },
  { id: 312003, name: '马志强', deptId: 3120, post: '防护员' },
  { id: 318001, name: '沈国栋', deptId: 3180, post: '工程部主管' },
  { id: 318002, name: '林浩然', deptId: 3180, post: '工程部专职' },
  { id: 318003, name: '徐明', deptId: 3180, post: '工程部专职' },
  { id: 319001, name: '赵敏', deptId: 3190, post: '客服部经理' },
  { id: 319002, name: '郑小雨', deptId: 3190, post: '客服专员' },
  { id: 321001, name: '冯立群', deptId: 3210, post: '经营部经理' },
  { id: 321002, name: '许诺', deptId: 3210, post: '巡检员' },
  { id: 328001, name: '邓志远', deptId: 3280, post: '工程部专职' },
  { id: 331001, name: '梁红', deptId: 3310, post: '经营部经理' },
  { id: 341001, name: '欧阳慧敏', deptId: 3410, post: '经营部经理' },
  { id: 341002, name: '司马相宜', deptId: 3410, post: '巡检员' },
  { id: 510001, name: '罗大伟', deptId: 5100, post: '维保负责人' },
  { id: 510002, name: '唐小军', deptId: 5100, post: '维保员' },
  { id: 520001, name: '韩磊', deptId: 5200, post: '维保负责人' },
  { id: 520002, name: '曹志刚', deptId: 5200, post: '维保员' },
  { id: 530001, name: '彭秀英', deptId: 5300, post: '维保负责人' }
]

/**
 * The order matters: placeTree lists stations this way, and sampleMedia numbers its media ids
 * along it. A new station also needs an entry in the areas of media.ts.
 */
export const stations: Station[] = [
  { stationId: 41001, stationName: '云州南站', deptId: 3110, code: 'YZN' },
  { stationId: 41002, stationName: '云州西站', deptId: 3110, code: 'YZX' },
  { stationId: 41007, stationName: '云州北站', deptId: 3110, code: 'YZB' },
  { stationId: 41003, stationName: '云州站', deptId: 3120, code: 'YZ' },
  { stationId: 41004, stationName: '澜江站', deptId: 3210, code: 'LJ' },
  { stationId: 41005, stationName: '青屏西站', deptId: 3310, code: 'QPX' },
  { stationId: 41006, stationName: '宁原北站（高速场及城际场）', deptId: 3410, code: 'NYB' }
]

/** Adds all other sample users. They can report faults too, but belong to no unit. */
export function addUsers(users: SampleUser[]) {
  for (const { user: { userId, userName, postName = '' } } of users) {
    // Users who are already listed are skipped, so calling this again adds no duplicates.
    // Department 0 matches no entry, so unitOf finds nothing and deptNameOf gives an empty name.
    if (!personOf(userId)) people.push({ id: userId, name: userName, deptId: 0, post: postName })
  }
}

/**
 * Returns the entry itself, not a copy. A missing id becomes NaN, which equals nothing, so the
 * result is undefined.
 */
export const personOf = (id: unknown) => people.find(person => person.id === Number(id))
/**
 * Accepts a department or a unit: 3110 leads to 3100, while 3200 isn't a department and is looked
 * up as a unit directly. A firm such as 5100 gives undefined.
 */
export const unitOf = (deptId: unknown) => {
  const unitId = departments.find(department => department.deptId === Number(deptId))?.unitId ?? Number(deptId)
  return units.find(unit => unit.deptId === unitId)
}
export const peopleOf = (deptId: unknown) => people.filter(person => person.deptId === Number(deptId))
/**
 * Compares without conversion, unlike the lookups above, so the id has to be a number already.
 */
export const isFirm = (deptId: number) => maintenanceFirms.some(firm => firm.deptId === deptId)
/**
 * Searches departments and firms together, which works because their ids don't overlap. Units
 * aren't included.
 */
export const deptNameOf = (person: Person) =>
  [...departments, ...maintenanceFirms].find(department => department.deptId === person.deptId)?.deptName ?? ''
