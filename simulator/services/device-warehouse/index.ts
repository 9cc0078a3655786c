/** The device warehouse. Its answers are still to come; the staff app's user is the warehouse itself. */
import { employee } from '../../railway/people'
import type { Service } from '../../service'

const warehouse = employee('云州东设备仓库', '库管员', '云州东设备仓库', '信息设备公司')
const { userId, userName, userAccount: userLoginName } = warehouse

const service: Service = {
  users: [{
    token: 'warehouse-east',
    role: '设备仓库',
    user: warehouse,
    permissions: [],
    launch: { user: JSON.stringify({ userId, userLoginName, userName }) }
  }],
  routes: () => []
}

export default service
