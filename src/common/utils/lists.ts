import type { Point } from '@/platform/host'
import { formatDateTime } from './dates'

const days = (format: string) => (offset: number, count: number): string[] =>
  Array.from({ length: Math.max(0, count) }, (_, index) => {
    const date = new Date()
    date.setDate(date.getDate() + offset + index)
    return formatDateTime(date, format)
  })

/** Lists `count` days in a row. The first one is `offset` days from today. */
export const getAfterDays = days('mm月dd日')
export const getAfterDays_y_m_d = days('yyyy-mm-dd')

const halfHours = (separator: string) => (start: string, end: string): string[] => {
  const [startHour = 0, startMinute = 0] = start.split(':').map(Number)
  const [endHour = 0, endMinute = 0] = end.split(':').map(Number)
  const points: string[] = []
  for (let hour = startHour; hour <= endHour; hour++) {
    points.push(...[':00', ':30'].map(half => String(hour).padStart(2, '0') + half))
  }
  if (startMinute >= 30) points.shift()
  if (endMinute === 0) points.pop()
  return points.slice(1).map((point, index) => points[index] + separator + point)
}

/** Lists the half-hour slots that cover the time from start to end. */
export const getTimes = halfHours('-')
export const getTimes_detail = halfHours(' - ')

/** The station nearest to a position. Stations at 0/0 are ignored, because their position is unknown. */
export function getRecentlyStation<Station extends Point>(stations: Station[], latitude: number, longitude: number): Station | undefined {
  // Coordinates have fewer than twelve decimals, so rounding to twelve gives the exact difference.
  const difference = (a: number, b: number) => Number((a - b).toFixed(12))
  let nearest = stations[0]
  let least = Infinity
  for (const station of stations) {
    if (station.latitude === 0 && station.longitude === 0) continue
    const distance = Math.hypot(difference(station.latitude, latitude), difference(station.longitude, longitude))
    if (distance < least) [nearest, least] = [station, distance]
  }
  return nearest
}

/** Lists all nodes of a tree, parents before their children. Doesn't change the tree. */
export function flatTree<Node extends object>(tree: readonly Node[], childrenKey: keyof Node & string): Node[] {
  return tree.flatMap(node => [node, ...flatTree((node[childrenKey] ?? []) as Node[], childrenKey)])
}
