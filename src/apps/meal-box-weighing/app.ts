/*
 * Sets up the mini app for weighing meal boxes: a media client with a longer explicit timeout, the
 * endpoint functions bound to it, the signed-in user and three pages. The user is read through
 * `$http`, so a failed reply is judged by `success` there too.
 */
import { endpointFunctions } from '@/api/endpoints'
import { bySuccess } from '@/api/reply'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'

export const client = mediaClient({ timeout: 30_000 })
export const $http = endpointFunctions(client, endpoints)

/** This service confirms a success by `success`. Some lists come without it, so read lists with `anyDataOf`. */
export const user = signedInUser(async () => (await bySuccess.dataOf($http.getUserInfo()))?.user)

/**
 * Adding and editing share a title, so the page names are what tells them apart.
 */
export default {
  name: 'meal-box-weighing',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/index', name: 'index', title: '盒饭称重', pullDown: true, load: () => import('./pages/Home.vue') },
    { path: '/pages/weigh/add', name: 'addWeigh', title: '称重详情', load: () => import('./pages/NewWeighing.vue') },
    { path: '/pages/weigh/edit', name: 'editWeigh', title: '称重详情', load: () => import('./pages/BatchWeighing.vue') }
  ]
} satisfies RunnableMiniApp
