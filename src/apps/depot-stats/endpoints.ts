import { get } from '../../api/endpoints'
import type { DepotRights } from '../../utils/rights'

export const endpoints = {
  getInfo: get<void, unknown, DepotRights>('/quorlet-server/getInfo', { fields: { appPath: 'quorlet-server' } })
}
