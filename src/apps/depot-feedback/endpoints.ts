import { get } from '../../api/endpoints'
import type { DepotRights } from '../../utils/rights'
import type { UserInfo } from '../../utils/user'

export const endpoints = {
  getInfo: get<void, unknown, DepotRights & { user?: UserInfo }>('/getInfo')
}
