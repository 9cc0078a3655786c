import { ref } from 'vue'
import { endpointFunctions } from '@/api/endpoints'
import { launchKeeping } from '@/frame/launch'
import { loungeClient } from '@/frame/lounge'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { grantsAny } from '@/utils/rights'
import { endpoints } from './endpoints'

export { $showModal, $storage, $time } from '@/frame/lounge'

/** The signed-in user's keys, which the order list loads. */
export const rights = ref<string[]>([])
export const checkPermi = (keys: string[]): boolean => grantsAny(rights.value, keys)

export const client = loungeClient()
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'museum-orders',
  launch: launchKeeping({ fields: ['token', 'vipRoomId', 'environment'] }),
  pages: [
    { path: '/pages/museum/orderList', title: '博物馆订单', load: toCome },
    { path: '/pages/museum/orderDetail', title: '订单详情', load: toCome },
    { path: '/pages/museum/orderSearch', bar: false, load: toCome }
  ]
} satisfies RunnableMiniApp
