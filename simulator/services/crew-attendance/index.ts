/** The crews of the trains. Its answers are still to come; the staff app already hands its user over. */
import { person } from '../../railway/people'
import type { Service } from '../../service'

const conductor = person('孙丽娜')
const permissions = ['qrcode', 'teamsign', 'checkInInquiry', 'schedule', 'attendance', 'bonus'].map(key => `assistant:hrsign:${key}`)

const service: Service = {
  users: [{
    token: 'crew-conductor',
    role: '列车长',
    miniApps: ['crew-attendance', 'leave-overview', 'pay-slips'],
    user: conductor,
    permissions,
    launch: { user: conductor, permissions }
  }],
  routes: () => []
}

export default service
