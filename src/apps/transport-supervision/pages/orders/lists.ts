import { $http } from '../../app'
import { PERMISSIONS } from '../../permissions'

/** The lists of problems, by the page parameter `listProp`. */
export const lists = {
  /** Problems that wait for the user. */
  wait: { right: PERMISSIONS.pending, load: $http.getProblemReportListWorkFLow, pageType: 1, time: '提交时间' },
  /** Problems that the user has handled. */
  self: { right: PERMISSIONS.handled, load: $http.getMyProblemReportList, pageType: 2, time: '处理时间' },
  all: { right: PERMISSIONS.all, load: $http.getProblemReportListAll, pageType: 3, time: '提交时间' }
}
export type ListName = keyof typeof lists
