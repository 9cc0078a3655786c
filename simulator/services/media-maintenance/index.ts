/**
 * The back end of the media maintenance: orders that people hand from one to the next until they are closed.
 *
 * Sample users (token "media-maintenance-…"), all of 云州分公司:
 *   inspector         陈晓峰  reports inspections and faults; redoes what was sent back
 *   manager           周文静  经营部经理: reviews inspections, approves faults, confirms repairs, manages close-outs
 *   salesman          刘子昂  closes out other cases that the manager hands to him
 *   engineer          林浩然  工程部专职: sends a firm or orders a new poster; may dispatch again
 *   engineering-head  沈国栋  工程部主管: allows repairs under contract that engineering has dispatched
 *   maintenance       罗大伟  repairs and reports the work
 *   protector         吴建平  checks the work on site
 *   third-party       王佳怡  inspects power banks and advertising screens only (`thirdDept`)
 *   admin             赵敏    holds "*:*:*"
 *   no-rights         郑小雨  holds nothing
 *
 * How a fault order moves stands in flow/fault.ts, an inspection and its close-out in flow/daily.ts. Only the person
 * whose turn it is finds an order pending and may act on it; everybody else is told who has it. For a whole journey
 * choose 云州南站经营部 with one of its stations (云州北站 has no open faults to answer for), 周文静 as reviewer,
 * 罗大伟 as the firm's person and 吴建平 as the person on site.
 */
import { Hono } from 'hono'
import type { Service } from '../../service'
import type { Env } from './desk'
import { closeOutRoutes, dailyOrderRoutes } from './routes/daily-orders'
import { faultOrderRoutes } from './routes/fault-orders'
import { missionRoutes } from './routes/missions'
import { organisationRoutes } from './routes/organisation'
import { dataManagementRoutes, noticeRoutes } from './routes/records'
import { mediaRoutes, problemRoutes, staffingRoutes } from './routes/upkeep'
import { openBooks } from './samples/books'
import { admit, personOf } from './samples/organisation'
import { users } from './samples/users'

/** Larger files the gateway refuses. */
const largestUpload = 20 * 1024 * 1024

const service: Service = {
  users,
  create(backEnd) {
    admit(backEnd.users)
    const books = openBooks(backEnd)
    const routes = new Hono<Env>()

    routes.use(async (context, next) => {
      const user = backEnd.userOf(context.req.header('Authorization'))
      if (!user) return context.json({ returnCode: 401, returnMsg: '登录状态已失效,请重新登录!', data: null })
      context.set('caller', { user, person: personOf(user.user.userId)! })
      await next()
    })

    routes.post('/minio/upload', async context => {
      const { file } = await context.req.parseBody()
      if (!(file instanceof File)) return context.json({ returnCode: '500', returnMsg: '请选择要上传的图片！', data: null })
      if (file.size > largestUpload) {
        return context.json({ returnCode: '413', returnMsg: '图片最大不能超过20M', data: null }, 413)
      }
      return context.json({ returnCode: '200', returnMsg: '上传成功', data: { url: await backEnd.keepFile(file), name: file.name } })
    })

    for (const part of [
      organisationRoutes, missionRoutes, faultOrderRoutes, dailyOrderRoutes, closeOutRoutes,
      dataManagementRoutes, noticeRoutes, problemRoutes, staffingRoutes, mediaRoutes
    ]) routes.route('/', part(books))

    return new Hono().route('/railway-media-inspect', routes)
  }
}

export default service
