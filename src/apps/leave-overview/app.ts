import { endpointFunctions } from '@/api/endpoints'
import { crewClient } from '@/frame/crew'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { endpoints } from './endpoints'

export { $storage, $time } from '@/frame/crew'

export const client = crewClient()
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'leave-overview',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/attendance/index', title: '请假概览', load: toCome }
  ]
} satisfies RunnableMiniApp
