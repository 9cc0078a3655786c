/*
 * Creates the simulator's starting data: one position per post and department, the media, and the
 * orders that fillOrders adds. The result is one mutable object shared by the routes, which also
 * carries the clock and the id counter.
 */
import { numbering, type BackEnd } from '../../../framework'
import type { Books, Position } from '../books'
import { sampleMedia } from './media'
import { fillOrders } from './orders'
import { departments, people } from './organisation'

/** The positions of every unit, filled by people with the matching post. Some are vacant. */
function samplePositions(): Position[] {
  const posts = { 经营部: ['经营部经理'], 工程部: ['工程部经理', '工程部主管', '工程部专职'], 客服部: ['客服部经理'] }
  return departments
    .flatMap(department => posts[department.kind].map(post => ({ department, post })))
    .map(({ department, post }, index) => {
      // The first match wins. A 工程部主管 may also hold the 工程部经理 position, so one person can fill
      // two.
      const holder = people.find(person => person.deptId === department.deptId
        && (person.post === post || (post === '工程部经理' && person.post === '工程部主管')))
      // Ids follow the order of departments and posts, starting at 901. In the title, '云州南站经营部'
      // becomes '云州南站经营部经理'.
      return {
        id: 901 + index,
        companyId: department.unitId,
        deptId: department.deptId,
        position: department.kind === '经营部' ? `${department.deptName.replace(/经营部.*/, '')}经营部经理` : post,
        userId: holder?.id ?? '' as const,
        userName: holder?.name ?? ''
      }
    })
}

export function openBooks(backEnd: BackEnd): Books {
  // Undefined means real time; setTime fixes the clock, and calling it without a date releases it
  // again.
  let time: Date | undefined
  const picture = (caption: string) => backEnd.samplePicture(caption)
  const books = {
    now: () => time ?? new Date(),
    setTime: (fixed?: Date) => { time = fixed },
    nextId: numbering(80_000),
    picture,
    dailyOrders: [],
    faultOrders: [],
    operationOrders: [],
    posterChanges: [],
    problems: [],
    notices: [],
    positions: samplePositions(),
    media: sampleMedia(picture)
  }
  // Runs last because it is handed the complete books, with positions and media already in place.
  fillOrders(books)
  return books
}
