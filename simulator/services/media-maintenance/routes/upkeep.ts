import { Hono } from 'hono'
import { periodStart } from '../calendar'
import type { Books, Position } from '../books'
import { answer, matches, needRight, page, Refusal, wanted, type Env, type Id } from '../desk'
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

/** Safety problems found on site, and their judgement. */
export const problemRoutes = (books: Books) => new Hono<Env>()
  .get('/faultOrder/getSelectionTreeList', answer(() => evaluationTree))
  .post('/faultOrder/queryByKeywords', answer<ProblemSearch>((search, caller) => {
    needRight(caller, 'problemPageQuery')
    const rows = books.problems.filter(problem => problem.createTime >= periodStart(search.queryTime, search.offset)
      && matches(search.keywords, problem.stationName, problem.createBy, problem.deviceCode,
        problem.evaluationCategoryLable, problem.evaluationCategoryItemLable, problem.remark))
    return page(rows, search.page, search.pageSize)
  }))
  .post('/faultOrder/judge', answer<{ id: Id; evaluationItemLable: string; evaluationItemValue: string }>((verdict, caller) => {
    needRight(caller, 'problemPageQuery')
    const problem = books.problems.find(each => each.id === Number(verdict.id))
    if (!problem) throw new Refusal('该问题不存在！')
    if (problem.status !== 1) throw new Refusal('该问题已完成判断，请勿重复提交！')
    const { evaluationItemLable, evaluationItemValue } = verdict
    if (!evaluationItemLable || !evaluationItemValue) throw new Refusal('请选择【情况类型】！')
    Object.assign(problem, { evaluationItemLable, evaluationItemValue, status: 2, statusDesc: '已判断' })
  }))

/** Who holds which position of the user's unit. */
export const staffingRoutes = (books: Books) => new Hono<Env>()
  .post('/userDeploy/selectUserDeployByCompanyAndPosition', answer((_, caller) => {
    needRight(caller, 'deploy')
    return books.positions.filter(each => each.companyId === unitOf(caller.person.deptId)?.deptId)
  }))
  .post('/userDeploy/addUserDeploy', answer<Position[]>((rows, caller) => {
    needRight(caller, 'deploy')
    if (!Array.isArray(rows)) throw new Refusal('人员配置数据格式有误！')
    for (const row of rows as Position[]) {
      const position = books.positions.find(each => each.id === row.id)
      const person = personOf(row.userId)
      if (position) Object.assign(position, { userId: person?.id ?? '', userName: person?.name ?? '' })
    }
  }))
  .post('/userDeploy/deleteUserDeploy', answer<{ id: Id }>(({ id }, caller) => {
    needRight(caller, 'deploy')
    const position = books.positions.find(each => each.id === Number(id))
    if (!position) throw new Refusal('该岗位不存在！')
    Object.assign(position, { userId: '', userName: '' })
  }))

interface MediaPlace {
  station: Id
  mediaLocation: Id
  physicalPosition: Id
  mediaNum: string
  pageNum: Id
  pageSize: Id
}

/** Whether a media number has the typed parts, in this order; parts may be left out. */
const numbered = (mediaNum: string, typed = '') => {
  let from = 0
  return typed.toUpperCase().split('-').every(part => {
    const place = mediaNum.indexOf(part, from)
    from = place + part.length
    return place >= 0
  })
}

/** The advertising media with their reference pictures. */
export const mediaRoutes = (books: Books) => new Hono<Env>()
  .post('/media/getMediaList', answer<{ mediaNum: string; stationId: Id }>(({ mediaNum, stationId }) =>
    books.media.filter(medium => medium.stationId === Number(stationId) && numbered(medium.mediaNum, mediaNum))))
  .get('/media/getAdvMediaTreeParam', answer(() => ({ stationList: placeTree() })))
  .post('/media/getAdvMediaList', answer<MediaPlace>(place => page(
    books.media.filter(medium => wanted(place.station, medium.stationId)
      && wanted(place.mediaLocation, medium.mediaLocation)
      && wanted(place.physicalPosition, medium.physicalPosition)
      && numbered(medium.mediaNum, place.mediaNum)),
    place.pageNum, place.pageSize
  )))
  .post('/media/uploadMediaBitMap', answer<{ frameProp: Id; mediaNum: string; url: string | null }>(
    ({ frameProp, mediaNum, url }) => {
      const medium = books.media.find(each => each.mediaNum === mediaNum)
      if (!medium) throw new Refusal('该媒体不存在！')
      medium.frameProp = Number(frameProp)
      if (url) Object.assign(medium, { picture: url, pictureFlag: 1 })
    }
  ))
