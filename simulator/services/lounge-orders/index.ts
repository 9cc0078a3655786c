/** The lounges of the stations. Its answers are still to come; the staff app hands over which lounge it is. */
import { person } from '../../railway/people'
import type { Service } from '../../service'

const service: Service = {
  users: [{
    token: 'lounge-host',
    role: '贵宾厅主管',
    miniApps: ['lounge-orders', 'lounge-orders-legacy'],
    user: person('何静'),
    permissions: ['assistant:vip_room:query_order'],
    launch: { vipRoomId: '6', viproomId: '6' }
  }],
  routes: () => []
}

export default service
