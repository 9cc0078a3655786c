/**
 * The depot service, behind "/quorlet-server", for depot-tasks, depot-stats and depot-feedback.
 *
 * | token                     | who        | sees and does                                                              |
 * |---------------------------|------------|----------------------------------------------------------------------------|
 * | depot-captain             | 陈国栋      | every team's tasks ("big:team:list"): rosters, start, finish, review, answers |
 * | depot-team-leader         | 李秀英      | the same for 保洁一班 alone                                                 |
 * | depot-checker             | 周敏        | inspection and recheck in the depot                                        |
 * | depot-spare-parts         | 何立群      | spare parts; answers problems as spare-part staff                          |
 * | depot-passenger-section   | 林晓雯      | depot-feedback, bound to CRH380A-2641                                      |
 * | depot-reporter            | 郑凯        | depot-stats                                                                |
 * | depot-administrator       | 欧阳建平    | "*:*:*"                                                                    |
 * | depot-newcomer            | 苏晓雨      | no rights                                                                  |
 *
 * Tasks: "0" –roster saved→ "1" –start→ "2" –finish→ "3" –inspection completed→ "4" while a problem is open, else "5".
 * Starting needs a roster, and an answer where deep cleaning is asked for. Tonight's shift holds every status;
 * three days ago and from the day after tomorrow on nothing is planned. Worth a look tonight:
 * CRH380AL-2541 asks for deep cleaning, CRH5A-5041 has no roster, CRH380B-3711 has 15 problems, CRH1A-A-1187 none,
 * CRH380A-2641 has those of the passenger section, and CR400AF-S-2301 has no formation, so its carriages are refused.
 *
 * Problems: "待整改" –answered→ "待质检员检查" (found in the depot) or "待客运段复检" (found by the passenger section)
 * –recheck→ "已完成", or "待整改" again. "无需返工" is "已完成" at once. What the passenger section writes stands in the
 * train set's task of that day: the depot answers it there, and the section rechecks it.
 *
 * The service checks the permission keys itself. To try a narrow set of keys, sign in as the administrator and
 * prepare the answer to `getInfo`.
 */
import { Hono } from 'hono'
import type { Service } from '../../service'
import { signedIn, type Signed } from './access'
import { bindingRoutes } from './bindings'
import { depotFeedbackRoutes } from './feedback/depotRoutes'
import { dictionaryRoutes } from './feedback/dictionaryRoutes'
import { passengerSectionRoutes } from './feedback/passengerSectionRoutes'
import { sampleRecords } from './feedback/samples'
import { spareRoutes } from './feedback/spareRoutes'
import { failure, Refusal } from './replies'
import { reportRoutes } from './reports/routes'
import { taskRoutes } from './tasks/routes'
import { sampleTasks } from './tasks/samples'
import { users } from './users'

const service: Service = {
  users,
  create(backEnd) {
    const tasks = sampleTasks()
    const records = sampleRecords(tasks, backEnd)
    const depot = new Hono<Signed>()

    depot.onError((error, c) => {
      if (error instanceof Refusal) return c.json(failure(500, error.message))
      throw error
    })
    depot.use(signedIn(backEnd))

    depot.get('/getInfo', c => {
      const { permissions, user } = c.get('user')
      return c.json({
        code: 200,
        msg: '操作成功',
        permissions,
        depotName: user.dept?.parentName ?? '',
        deptName: user.dept?.deptName ?? '',
        user
      })
    })

    depot.post('/minio/upload', async c => {
      const { file } = await c.req.parseBody()
      if (!(file instanceof File)) throw new Refusal('请选择要上传的图片')
      return c.json({ code: 200, msg: '操作成功', data: { url: await backEnd.keepFile(file) } })
    })

    for (const routes of [
      taskRoutes(tasks),
      dictionaryRoutes(),
      depotFeedbackRoutes(tasks, records),
      passengerSectionRoutes(tasks, records),
      spareRoutes(tasks, records),
      bindingRoutes(),
      reportRoutes()
    ]) depot.route('/', routes)

    const app = new Hono()
    app.route('/quorlet-server', depot)
    return app
  }
}

export default service
