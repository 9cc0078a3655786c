/*
 * Sets up the mini app for the leave overview: a crew client, the endpoint functions bound to it,
 * and a single page that is loaded when needed.
 */
import { endpointFunctions } from '@/api/endpoints'
import { crewClient } from '@/families/crew'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { endpoints } from './endpoints'

export { $time, attendance } from '@/families/crew'

export const client = crewClient()
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'leave-overview',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/attendance/index', title: '请假概览', load: () => import('./pages/Absences.vue') }
  ]
} satisfies RunnableMiniApp
