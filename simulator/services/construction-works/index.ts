/**
 * Construction and installation of advertising media at stations, seen from two sides: builders (works-builder)
 * confirm, build and submit; their supervisor (works-supervisor) keeps the log and reviews.
 */
import { person } from '../../railway/people'
import type { Service } from '../../framework'
import { boxRoutes } from './boxes'
import { changeRoutes } from './changes'
import { mediaRoutes } from './media'
import { projectRoutes } from './projects'
import { sampleSites } from './samples'
import { siteFinder, SUPERVISE } from './site'
import { supervisionRoutes } from './supervision'

const service: Service = {
  users: [
    { token: 'works-builder', role: '施工负责人', does: '确认媒体尺寸、上报施工、填写配电箱、提交变更单', user: person('秦大勇'), permissions: [] },
    { token: 'works-supervisor', role: '监理员', does: '审核媒体、配电箱和变更单，填写监理日志', user: person('龙云飞'), permissions: [SUPERVISE] }
  ],
  path: '/railway-media-query',
  routes(backEnd) {
    const sites = sampleSites(backEnd)
    const find = siteFinder(sites)
    return [...projectRoutes(sites, find, backEnd), ...mediaRoutes(find, backEnd), ...boxRoutes(find), ...changeRoutes(find), ...supervisionRoutes(find)]
  }
}

export default service
