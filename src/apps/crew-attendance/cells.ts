import { calendar, calendarDone, money, paperSearch, people, qrCode } from '@/components/icons'
import type { Tile } from '@/components/Tiles.vue'
import { crew, hasPermissions } from './crewUser'

/** A way from the home into one of the screens. */
export interface Cell extends Tile {
  path: string
  /** Whoever holds one of these posts, or the key, sees it. */
  posts: string[]
  key: string
}

const leading = ['领班', '代领班', '服务员']
const all = ['餐饮', '保洁', '领班', '代领班', '餐饮新员工', '保洁新员工', '服务员']

export const cells: Cell[] = [
  { title: '二维码签到', icon: qrCode, path: '/pages/code/qrCode', posts: all, key: 'assistant:hrsign:qrcode' },
  { title: '班组签到打卡', icon: people, path: '/pages/teamSign/index', posts: leading, key: 'assistant:hrsign:teamsign' },
  { title: '签到查询', icon: paperSearch, path: '/pages/checkInInquiry/index', posts: leading, key: 'assistant:hrsign:checkInInquiry' },
  { title: '排班', icon: calendar, path: '/pages/schedule/index', posts: all, key: 'assistant:hrsign:schedule' },
  { title: '考勤公示', icon: calendarDone, path: '/pages/attendance/index', posts: all, key: 'assistant:hrsign:attendance' },
  { title: '奖金公示', icon: money, path: '/pages/bonus/index', posts: all, key: 'assistant:hrsign:bonus' }
]

/** For the page table: a screen opens to whoever sees its cell. */
export const seesCell = ({ path }: { path: string }): boolean => cells.some(cell => cell.path === path && isOpen(cell))

/** The key must be named itself: here "*:*:*" opens nothing. */
export const isOpen = ({ posts, key }: Cell): boolean => hasPermissions(posts) || Boolean(crew.permissions?.includes(key))
