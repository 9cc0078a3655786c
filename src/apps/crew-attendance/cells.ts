import { calendar, calendarDone, money, paperSearch, people, qrCode } from '@/components/icons'
import type { Tile } from '@/components/Tiles.vue'
import { crew, hasPermissions } from './crewUser'

/** A tile on the home page that opens a screen. */
export interface Cell extends Tile {
  path: string
  /** Users with one of these posts, or with the key, see the tile. */
  posts: string[]
  key: string
}

const leaderPosts = ['领班', '代领班', '服务员']
const allPosts = ['餐饮', '保洁', '领班', '代领班', '餐饮新员工', '保洁新员工', '服务员']

export const cells: Cell[] = [
  { title: '二维码签到', icon: qrCode, path: '/pages/code/qrCode', posts: allPosts, key: 'assistant:hrsign:qrcode' },
  { title: '班组签到打卡', icon: people, path: '/pages/teamSign/index', posts: leaderPosts, key: 'assistant:hrsign:teamsign' },
  { title: '签到查询', icon: paperSearch, path: '/pages/checkInInquiry/index', posts: leaderPosts, key: 'assistant:hrsign:checkInInquiry' },
  { title: '排班', icon: calendar, path: '/pages/schedule/index', posts: allPosts, key: 'assistant:hrsign:schedule' },
  { title: '考勤公示', icon: calendarDone, path: '/pages/attendance/index', posts: allPosts, key: 'assistant:hrsign:attendance' },
  { title: '奖金公示', icon: money, path: '/pages/bonus/index', posts: allPosts, key: 'assistant:hrsign:bonus' }
]

/** For the page table: users may open a page if they see its tile. */
export const canOpenPage = ({ path }: { path: string }): boolean => cells.some(cell => cell.path === path && isVisible(cell))

/** The user needs the key itself: the wildcard "*:*:*" doesn't count here. */
export const isVisible = ({ posts, key }: Cell): boolean => hasPermissions(posts) || Boolean(crew.permissions?.includes(key))
