/*
 * Connects the mini-app to its services and describes it to the frame that starts it. The client's
 * login is tied to the storage key that `launch` fills, so the launch has to store the token
 * before a page sends a request that needs it. The endpoint functions in `$http` all go through
 * this one client. The scanned code reaches the pages through storage too, under `qrCode`, and is
 * deleted there when the user goes back.
 */
import { createClient, storedLogin } from '@/api/client'
import { endpointFunctions } from '@/api/endpoints'
import { exactBase, onSecondGateway } from '@/api/environments'
import { shopRule } from '@/api/rules'
import { tools } from '@/common/utils/queryText'
import { storage } from '@/common/utils/storage'
import { readLaunch } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { log } from '@/platform/log'
import { endpoints } from './endpoints'

export { storage as $storage } from '@/common/utils/storage'

const TOKEN_KEY = 'mall-token'

export const client = createClient({
  base: exactBase(onSecondGateway),
  login: storedLogin(TOKEN_KEY),
  scheme: 'Bearer ',
  replyRule: shopRule,
  timeout: 10_000,
  cookies: true,
  loadingDelay: 500,
  lines: { call: 'config' }
})
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'shop-epidemic-control',
  launch(text) {
    log.write('App Launch====', text)
    const { token, environment, sceneParams } = text ? readLaunch(text) : { token: '', environment: '' }
    // Stored on every launch, even without a launch text, so that the token and the environment of
    // the previous launch don't live on.
    storage.setStorageDataSync(TOKEN_KEY, token)
    storage.setStorageDataSync('environment', environment)
    // The scanned code of a shop. Without one, the first page asks the user to scan again.
    storage.setStorageDataSync('qrCode', tools.urlParmasToObj(sceneParams).qrCode)
  },
  pages: [
    { path: '/pages/epidemicPolling/index', name: 'epidemicPollingIndex', title: '疫情防控', load: () => import('./pages/Check.vue') },
    { path: '/pages/epidemicPolling/bindCode', name: 'bindCode', title: '二维码绑定', load: () => import('./pages/BindShop.vue') },
    { path: '/pages/epidemicPolling/shopDetail', name: 'shopDetail', title: '疫情防控', load: () => import('./pages/ShopPage.vue') }
  ]
} satisfies RunnableMiniApp
