/*
 * Assembles the simulated media inspection service from its users, base path and routes. The route
 * groups work on one shared set of books, so an order stored through one group is visible to the
 * others.
 */
import { keepUpload, post, type Service } from '../../framework'
import { closeOutRoutes, dailyOrderRoutes } from './routes/daily-orders'
import { faultOrderRoutes } from './routes/fault-orders'
import { missionRoutes } from './routes/missions'
import { organisationRoutes } from './routes/organisation'
import { dataManagementRoutes, noticeRoutes } from './routes/records'
import { mediaRoutes, problemRoutes, staffingRoutes } from './routes/upkeep'
import { openBooks } from './samples/books'
import { addUsers } from './samples/organisation'
import { users } from './samples/users'

const service: Service = {
  users,
  path: '/railway-media-inspect',
  // Each call opens its own books, so state is shared within one back end. Uploads need the back
  // end itself rather than the books.
  routes(backEnd) {
    addUsers(backEnd.users)
    const books = openBooks(backEnd)
    return [
      post('/minio/upload', keepUpload(backEnd)),
      ...[
        organisationRoutes, missionRoutes, faultOrderRoutes, dailyOrderRoutes, closeOutRoutes,
        dataManagementRoutes, noticeRoutes, problemRoutes, staffingRoutes, mediaRoutes
      ].flatMap(part => part(books))
    ]
  }
}

export default service
