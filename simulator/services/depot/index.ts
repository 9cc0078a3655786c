/*
 * Puts the depot service together: its users, base path, form of reply and routes. `routes` builds
 * the sample tasks and the records that belong to them, then passes the same arrays to the route
 * groups. That sharing is what lets a problem added by the passenger section show up in the
 * depot's routes and change the task's status.
 */
import { get, keepUpload, post, type Service } from '../../framework'
import { bindingRoutes } from './bindings'
import { depotFeedbackRoutes } from './feedback/depotRoutes'
import { dictionaryRoutes } from './feedback/dictionaryRoutes'
import { passengerSectionRoutes } from './feedback/passengerSectionRoutes'
import { sampleRecords } from './feedback/samples'
import { spareRoutes } from './feedback/spareRoutes'
import { reportRoutes } from './reports/routes'
import { taskRoutes } from './tasks/routes'
import { sampleTasks } from './tasks/samples'
import { users } from './users'

const service: Service = {
  users,
  path: '/quorlet-server',
  // Successful replies have `returnCode`. Only the user record and uploads have `code`.
  wording: ({ success, code, text, data }) => success
    ? { success, returnCode: '200', returnMsg: text, data }
    : { success, code, returnCode: String(code), returnMsg: text, msg: text },
  routes(backEnd) {
    const tasks = sampleTasks()
    // Needs the tasks first, because each record copies its task's id and train code.
    const records = sampleRecords(tasks, backEnd)
    const upload = keepUpload(backEnd)
    // The user record and the upload build their own `Response`, since the success form in
    // `wording` has no `code`.
    return [
      get('/getInfo', (_, { permissions, user }) => Response.json({
        code: 200,
        msg: '操作成功',
        permissions,
        depotName: user.dept?.parentName ?? '',
        deptName: user.dept?.deptName ?? '',
        user
      })),
      post('/minio/upload', sent => Response.json({ code: 200, msg: '操作成功', data: upload(sent) })),
      ...taskRoutes(tasks),
      ...dictionaryRoutes(),
      ...depotFeedbackRoutes(tasks, records),
      ...passengerSectionRoutes(tasks, records),
      ...spareRoutes(tasks, records),
      ...bindingRoutes(),
      ...reportRoutes()
    ]
  }
}

export default service
