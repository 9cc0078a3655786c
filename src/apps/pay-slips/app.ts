/*
 * Sets up the payslip app: its client and calls, the signed-in user, the test for a successful
 * signature, and the pages. The user is loaded through the same `$http` as the payslips.
 */
import { endpointFunctions } from '@/api/endpoints'
import { dataOf, replyReader } from '@/api/reply'
import { UserError } from '@/common/utils/messages'
import { crewClient } from '@/families/crew'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'

export const client = crewClient()
export const $http = endpointFunctions(client, endpoints)

const unknown = '获取用户信息失败'
/**
 * Failures end in the same text, whether the reading of the reply fails or the answer lacks a
 * user. The `?? {}` lets an empty answer reach the check below instead of failing in the
 * destructuring.
 */
export const user = signedInUser(async () => {
  const { user } = await dataOf($http.getUserInfo(), { instead: unknown, status: unknown, broken: unknown }) ?? {}
  if (!user) throw new UserError(unknown)
  return user
})
/** A payslip is signed only if the message of the reply says so. */
export const signing = replyReader(({ returnMsg }) => Boolean(returnMsg?.includes('签收成功')))

export default {
  name: 'pay-slips',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/home/index', title: '我的工资条', load: () => import('./pages/Payslips.vue') },
    { path: '/pages/previewImg', bar: false, load: () => import('@/components/pictures/PreviewPage.vue') }
  ]
} satisfies RunnableMiniApp
