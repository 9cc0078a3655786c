import { endpointFunctions } from '@/api/endpoints'
import { supervisionRule } from '@/api/rules'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { supervisionClient } from '@/frame/supervision'
import { toCome } from '@/frame/toCome'
import { toast } from '@/platform/feedback'
import { holdScreen } from '@/platform/surroundings'
import { endpoints } from './endpoints'

export { $storage, $store, $time, checkPermi } from '@/frame/supervision'

export const client = supervisionClient({
  replyRule: supervisionRule,
  brokenText: '网络异常，请稍后再试！',
  timeout: 30_000,
  scheme: 'Bearer '
})
export const $http = endpointFunctions(client, endpoints)

const keep = launchKeeping({ fields: ['environment', 'token', 'source'] })

export default {
  name: 'transport-supervision',
  async launch(text) {
    holdScreen()
    setInterval(() => $http.getDate().catch(() => {}), 60_000)
    try {
      await keep(text)
    } catch {
      toast('系统错误，请重新登录')
    }
  },
  pages: [
    { path: '/pages/supervision/index', title: '客运监察', pullDown: true, load: toCome },
    { path: '/pages/supervision/issue', load: toCome },
    { path: '/pages/supervision/issueSearch', title: '问题描述', load: toCome },
    { path: '/pages/supervision/inspectorSearch', title: '共检监察人', load: toCome },
    { path: '/pages/supervision/list', title: '客运监察', pullDown: true, load: toCome },
    { path: '/pages/supervision/order', title: '工单详情', load: toCome },
    { path: '/pages/supervision/detail', load: toCome },
    { path: '/pages/supervision/statistic', title: '数据统计', load: toCome },
    { path: '/pages/supervision/previewImg', bar: false, load: toCome },
    { path: '/pages/supervision/detail_view', load: toCome },
    { path: '/pages/supervision/inspectionTable', title: '检查情况', load: toCome }
  ]
} satisfies RunnableMiniApp
