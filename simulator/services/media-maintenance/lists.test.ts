// @vitest-environment node
import { beforeEach, describe, expect, it } from 'vitest'
import { endpoints } from '@/apps/media-maintenance/endpoints'
import { periodStart } from '../../framework'
import service from '.'
import { openDesk, type Data } from './testing'

/**
 * Opened anew before each test, because several tests below write through the desk: they change
 * positions, read flags and media pictures.
 */
let desk: ReturnType<typeof openDesk>
beforeEach(() => { desk = openDesk() })

it('answers every endpoint of the mini-app', async () => {
  // The calls carry no body, so each handler has to cope with missing fields. Only the HTTP status
  // is checked here, not what the answer says.
  for (const { method, path } of Object.values(endpoints)) {
    const whole = String(path)
    // The desk takes paths relative to the service, hence the stripped prefix. The full path is
    // the assertion message, so a failure names its endpoint.
    expect((await desk.send('admin', method, whole.replace(service.path!, ''))).status, whole).toBe(200)
  }
})

describe('the signed-in user', () => {
  it('has permissions, unit, and the people in each position', async () => {
    expect((await desk.read('admin', '/getInfo')).permissions).toEqual(['*:*:*'])
    expect((await desk.read('no-rights', '/getInfo')).permissions).toEqual([])
    const info = await desk.ask('inspector', '/rm/selectLoginUserInfo')
    expect(info).toMatchObject({ deptId: 3110, company: '云州分公司', thirdDept: false })
    // The order is that of the positions in the books. One name can appear twice in a row because
    // samplePositions also accepts a 工程部主管 as holder of the 工程部经理 position.
    expect(info.defaultPositionList.map((each: Data) => each.userName)).toEqual(['周文静', '沈国栋', '沈国栋', '林浩然', '赵敏'])
    expect((await desk.ask('third-party', '/rm/selectLoginUserInfo')).thirdDept).toBe(true)
  })

  it.each([
    ['/faultOrder/createFaultOrder'], ['/rm/submit'], ['/dataManager/queryRmWorkOderList'], ['/dataManager/deleteRmFaultOrder'],
    ['/userDeploy/addUserDeploy'], ['/faultOrder/queryByKeywords']
  ])('is refused %s without the permission', async path => {
    // An empty body is enough, since these handlers call needRight before they look at the input.
    // With the check further down, /userDeploy/addUserDeploy would complain about the data format
    // instead.
    expect(await desk.refused('no-rights', path, {})).toContain('暂无权限')
  })
})

describe('lists', () => {
  it('page through all orders once, and mark the last page', async () => {
    // A set, so that an order repeated on a later page does not raise the count and fails the size
    // check below.
    const ids = new Set()
    let last = false
    for (let page = 1; !last; page++) {
      const { list, isLastPage, total } = await desk.ask('admin', '/dataManager/queryRmFaultOrderList', { page, pageSize: 10 })
      for (const { id } of list) ids.add(id)
      last = isLastPage
      // After page 2 there must be 20 different ids, and after the last page exactly the total. A
      // repeated or skipped order breaks the equality.
      expect(ids.size).toBe(Math.min(page * 10, total))
    }
    // More than 20 orders at 10 per page means at least three pages, so the loop has really turned
    // pages.
    expect(ids.size).toBeGreaterThan(20)
  })

  // Each case holds the kind that completes the path, the filter to send and a predicate for the
  // same choice. The predicate sees only card fields, so a filter by stationId is checked through
  // stationName.
  it.each<[string, object, (row: Data) => boolean]>([
    ['WorkOder', { isCheckOk: 0 }, row => row.isCheckOk === 0],
    ['WorkOder', { workTypeList: ['经营部配电柜巡查'] }, row => row.workType.includes('经营部配电柜巡查')],
    ['WorkOder', { submitterName: '阿依' }, row => row.submitterName === '阿依努尔·艾尼瓦尔'],
    ['FaultOrder', { isTimeout: 1 }, row => row.isTimeout === 1],
    ['FaultOrder', { stationId: 41002, deptId: 3110, companyId: 3100 }, row => row.stationName === '云州西站'],
    ['FaultOrder', { faultSmallTypeDicId: 1211, faultPhenomenonId: 211 }, row => row.workType === '平面灯箱故障' && row.remark === '整箱不亮']
  ])('filter %s by %o', async (kind, filter, fits) => {
    const path = `/dataManager/queryRm${kind}List`
    // The blank strings stand for untouched form fields and must not filter anything out.
    const all = (await desk.ask('admin', path, { page: 1, pageSize: 99, submitterName: '', isCheckOk: '', isTimeout: '' })).list
    const found = (await desk.ask('admin', path, { page: 1, pageSize: 99, ...filter })).list
    // Compares order as well as content: filtering may drop rows but not rearrange them.
    expect(found).toEqual(all.filter(fits))
    // With the next line, this makes sure that the filter keeps some rows and drops others.
    // Otherwise a filter that does nothing could pass.
    expect(found.length).toBeGreaterThan(0)
    expect(found.length).toBeLessThan(all.length)
  })

  it('filter by day, with or without leading zeros', async () => {
    const path = '/dataManager/queryRmWorkOderList'
    const { list } = await desk.ask('admin', path, { pageSize: 99 })
    const day = list.at(-1).submitTime.slice(0, 10) as string
    // Turns '2026-03-04' into '2026-3-4'. The inspection range is sent in this short form and the
    // creation range in the padded one, so both have to select the same order.
    const range = day.replace(/-0/g, '-')
    const found = await desk.ask('admin', path, { pageSize: 99, inspectDateBegin: range, inspectDateEnd: range, createTimeBegin: day, createTimeEnd: day })
    expect(found.list.map((order: Data) => order.id)).toEqual([list.at(-1).id])
  })

  it('search pending and related orders by text and period', async () => {
    // A blank checkTime sets no lower limit, so the keyword alone decides.
    const search = (checkKeyword: string, checkTime = '', offset: number | '' = '') =>
      desk.ask('manager', '/mission/getMyOrderMission', { checkKeyword, checkTime, offset })
    const all = await search('')
    expect(await search('经理确认')).toEqual(all.filter((row: Data) => row.processName === '等待经营部经理确认'))
    expect((await search('', 'DAY', 0)).length).toBeLessThan(all.length)
    const related = (timeUnit: string, offset: number) =>
      desk.ask('inspector', '/faultOrder/myAssociateMission', { keywords: '', timeUnit, offset })
    // Two months back lies inside one year back, so the shorter period must give fewer orders.
    // Equal counts would mean that the unit or offset is ignored.
    expect((await related('MONTH', -2)).length).toBeLessThan((await related('YEAR', -1)).length)
  })

  it('mark a copy as read only for its reader', async () => {
    const list = async (): Promise<Data[]> => (await desk.ask('manager', '/notice/queryFaultOrderNoticeList', { page: 1, pageSize: 99 })).list
    const { noticeId } = (await list()).find(notice => notice.isReaded === '未读')
    // The notice is looked up by id and reader together, so another user's notice is answered as
    // if it did not exist.
    expect(await desk.refused('inspector', '/notice/addReadFlag', { noticeId })).toContain('不存在')
    await desk.ask('manager', '/notice/addReadFlag', { noticeId })
    // The list is fetched again, to show that the flag was stored and not just accepted.
    expect((await list()).find(notice => notice.noticeId === noticeId).isReaded).toBe('已读')
  })
})

// Offset 0 gives the start of the current calendar unit, while a negative offset counts back from
// today's date: MONTH 0 is 1 March, but MONTH -2 is 4 January. No unit or ALL gives an empty
// start. Offsets may arrive as strings.
it.each([
  ['', '', ''], ['ALL', 0, ''],
  ['YEAR', 0, '2026-01-01 00:00:00'], ['YEAR', -1, '2025-03-04 00:00:00'],
  ['MONTH', 0, '2026-03-01 00:00:00'], ['MONTH', '-2', '2026-01-04 00:00:00'],
  ['WEEK', 0, '2026-03-02 00:00:00'], ['DAY', 0, '2026-03-04 00:00:00']
])('the period %s %s starts at "%s"', (unit, offset, start) => {
  // Months count from 0 in Date, so this is 4 March 2026, a Wednesday. The week therefore starts
  // on Monday, 2 March.
  expect(periodStart(unit, offset, new Date(2026, 2, 4, 15, 30))).toBe(start)
})

it('finds media by parts of their number', async () => {
  const search = async (mediaNum: string) =>
    (await desk.ask('inspector', '/media/getMediaList', { mediaNum, stationId: 41001 })).map((medium: Data) => medium.mediaNum)
  // Typed letters are raised to upper case, and parts may skip a section of the number, here HD.
  expect(await search('yzn-030')).toEqual(['YZN-HD-030'])
  expect(await search('P1-002')).toEqual(['YZN-P1-002'])
  // The same parts in the wrong order: after 002 nothing is left in which P1 could be found.
  expect(await search('002-P1')).toEqual([])
})

it('stores a medium\'s picture and type', async () => {
  const place = { station: 41001, mediaLocation: 1, physicalPosition: 101, pageNum: 3, pageSize: 20, mediaNum: '' }
  const { list, isLastPage } = await desk.ask('inspector', '/media/getAdvMediaList', place)
  // Two full pages of 20 come before these 6, so 46 media match the place.
  expect([list.length, isLastPage]).toEqual([6, true])
  const { mediaNum } = list.find((medium: Data) => !medium.pictureFlag)
  // Reads the medium back by its number, from page 1, because the narrower search no longer fills
  // three pages.
  const stored = async () => (await desk.ask('inspector', '/media/getAdvMediaList', { ...place, pageNum: 1, mediaNum })).list[0]
  await desk.ask('inspector', '/media/uploadMediaBitMap', { frameProp: 4, mediaNum, url: '/files/new.jpg' })
  // A null url changes the type only. The picture from the call before must survive, as the last
  // expectation checks.
  await desk.ask('inspector', '/media/uploadMediaBitMap', { frameProp: 2, mediaNum, url: null })
  expect(await stored()).toMatchObject({ frameProp: 2, pictureFlag: 1, picture: '/files/new.jpg' })
})

it('a changed position determines who gets the next order', async () => {
  const rows: Data[] = await desk.ask('manager', '/userDeploy/selectUserDeployByCompanyAndPosition')
  // The whole table is sent back with one row changed, as the route expects an array of positions.
  await desk.ask('manager', '/userDeploy/addUserDeploy',
    rows.map(row => row.position === '云州南站经营部经理' ? { ...row, userId: 311003, userName: '刘子昂' } : row))
  // The id is sent as a string on purpose: query values are text, and the handler converts them
  // before comparing.
  expect(await desk.read('inspector', '/system/dept/selectManageCompanyUser', { manageCompanyId: '3110', manageCompanyName: '' }))
    .toEqual({ userId: 311003, userName: '刘子昂' })
  // Without a manager to be found for the department, the answer is null and not a refusal.
  expect(await desk.read('inspector', '/system/dept/selectManageCompanyUser', { manageCompanyId: '3130' })).toBeNull()
})
