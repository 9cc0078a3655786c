/*
 * Handles the data kept up beside the orders: judging safety problems, assigning people to
 * positions, and the media with their pictures. Problem and staffing routes that touch the books
 * ask for a right first; the media routes ask for none. Changes are written straight into the
 * objects in the books, so other routes see them at once. That is how a new position holder
 * reaches the lookups in organisation.ts.
 */
import { matches, matchesFilter, paged, periodStart, refuse, type Id } from '../../../framework'
import type { Books, Position } from '../books'
import { get, needRight, post } from '../desk'
import { evaluationTree } from '../samples/dictionaries'
import { placeTree } from '../samples/media'
import { personOf, unitOf } from '../samples/organisation'

interface ProblemSearch {
  keywords: string
  queryTime: string
  offset: Id
  page: Id
  pageSize: Id
}

/** Safety problems found on site, and their evaluation. */
export const problemRoutes = (books: Books) => [
  get('/faultOrder/getSelectionTreeList', () => evaluationTree),
  post<ProblemSearch>('/faultOrder/queryByKeywords', (search, caller) => {
    needRight(caller, 'problemPageQuery')
    // The keyword may match any one of the listed fields, while the period must hold as well.
    const rows = books.problems.filter(problem => problem.createTime >= periodStart(search.queryTime, search.offset)
      && matches(search.keywords, problem.stationName, problem.createBy, problem.deviceCode,
        problem.evaluationCategoryLable, problem.evaluationCategoryItemLable, problem.remark))
    return paged(rows, search)
  }),
  post<{ id: Id; evaluationItemLable: string; evaluationItemValue: string }>('/faultOrder/judge', (verdict, caller) => {
    needRight(caller, 'problemPageQuery')
    const problem = books.problems.find(each => each.id === Number(verdict.id))
    if (!problem) refuse('该问题不存在！')
    // A problem can be judged once: status goes from 1 to 2 below and nothing here sets it back.
    if (problem.status !== 1) refuse('该问题已完成判断，请勿重复提交！')
    const { evaluationItemLable, evaluationItemValue } = verdict
    // Checked before anything is written, so a refused verdict leaves the problem open and
    // unchanged.
    if (!evaluationItemLable || !evaluationItemValue) refuse('请选择【情况类型】！')
    Object.assign(problem, { evaluationItemLable, evaluationItemValue, status: 2, statusDesc: '已判断' })
  })
]

/** Who holds which position in the user's unit. */
export const staffingRoutes = (books: Books) => [
  post('/userDeploy/selectUserDeployByCompanyAndPosition', (_, caller) => {
    needRight(caller, 'deploy')
    // Limited to the caller's unit. The rows are the stored positions, including vacant ones with
    // a blank userId.
    return books.positions.filter(each => each.companyId === unitOf(caller.person.deptId)?.deptId)
  }),
  post<Position[]>('/userDeploy/addUserDeploy', (rows, caller) => {
    needRight(caller, 'deploy')
    // Without an array, the loop below could throw instead of giving the user a readable refusal.
    if (!Array.isArray(rows)) refuse('人员配置数据格式有误！')
    for (const row of rows as Position[]) {
      const position = books.positions.find(each => each.id === row.id)
      // The id alone counts: the name is taken from the person found, and a name sent with the row
      // is ignored. If no person is found, the position becomes vacant.
      const person = personOf(row.userId)
      if (position) Object.assign(position, { userId: person?.id ?? '', userName: person?.name ?? '' })
    }
  })
]

interface MediaPlace {
  station: Id
  mediaLocation: Id
  physicalPosition: Id
  mediaNum: string
  pageNum: Id
  pageSize: Id
}

/** Whether a media number contains the typed parts in this order. */
const matchesNumber = (mediaNum: string, typed = '') => {
  // Where the next part may begin. For 'P1-002' in 'YZN-P1-002', P1 is found at 4, the search goes
  // on from 6, and 002 is found at 7. Blank input is a single empty part, found at 0, so it
  // matches every number.
  let from = 0
  return typed.toUpperCase().split('-').every(part => {
    const index = mediaNum.indexOf(part, from)
    // Moving past the part keeps the order and stops two parts from sharing characters. After a
    // miss the value no longer matters, because every stops there.
    from = index + part.length
    return index >= 0
  })
}

/** The advertising media with their reference pictures. */
export const mediaRoutes = (books: Books) => [
  post<{ mediaNum: string; stationId: Id }>('/media/getMediaList', ({ mediaNum, stationId }) =>
    books.media.filter(medium => medium.stationId === Number(stationId) && matchesNumber(medium.mediaNum, mediaNum))),
  get('/media/getAdvMediaTreeParam', () => ({ stationList: placeTree() })),
  post<MediaPlace>('/media/getAdvMediaList', place => {
    const media = books.media.filter(medium => matchesFilter(place.station, medium.stationId)
      && matchesFilter(place.mediaLocation, medium.mediaLocation)
      && matchesFilter(place.physicalPosition, medium.physicalPosition)
      && matchesNumber(medium.mediaNum, place.mediaNum))
    return paged(media, place)
  }),
  post<{ frameProp: Id; mediaNum: string; url: string | null }>('/media/uploadMediaBitMap', ({ frameProp, mediaNum, url }) => {
    // Unlike the searches, this needs the complete number in its exact spelling.
    const medium = books.media.find(each => each.mediaNum === mediaNum)
    if (!medium) refuse('该媒体不存在！')
    medium.frameProp = Number(frameProp)
    // Without a url the stored picture and its flag stay, so the type can be changed alone.
    if (url) Object.assign(medium, { picture: url, pictureFlag: 1 })
  })
]
