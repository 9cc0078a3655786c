import { shallowRef } from 'vue'
import { tellFailure } from '@/api/failure'
import { dataOf } from '@/api/reply'
import { PermissionError, UserError } from '@/common/utils/messages'
import { useLoaded } from '@/composables/useLoaded'
import { onShow } from '@/platform/page'
import { $http, hasPermissions, keepPermissions } from '../../app'
import { growthBar, type GrowthBar } from '../../growth'
import { latestPeriod } from '../../period'
import { figuresOf } from '../../replies'
import { RIGHT } from './entries'

/** The figures of today, for those who may see them. After a failure, each return to the page asks for all of them again. */
export function useLiveFigures() {
  let hasFailed = false
  async function noting<Result>(work: Promise<Result>): Promise<Result> {
    try {
      return await work
    } catch (error) {
      if (!(error instanceof PermissionError)) hasFailed = true
      throw error
    }
  }

  async function askRight(): Promise<void> {
    try {
      keepPermissions((await dataOf($http.getUserInfo(), '用户查询失败'))?.permissions)
    } catch (error) {
      tellFailure(error)
      // Both figures wait for it, and the user has read why they don't come.
      throw new UserError()
    }
    // A user without the right has other things to read here.
    if (!hasPermissions(RIGHT)) throw new PermissionError('')
  }

  let right = askRight()

  const totals = useLoaded(() => noting(right.then(async () => {
    const today = latestPeriod('DAY', 'today')
    const told = await figuresOf($http.liveDataTotal(today))
    return told && { ...told, day: today.queryValue }
  })))

  const growth = shallowRef<GrowthBar>()
  const customers = useLoaded(() => noting(right.then(async () => {
    const told = await dataOf($http.customerOperation(latestPeriod('DAY')))
    if (typeof told?.homePageNewRate === 'string') growth.value = growthBar(told.homePageNewRate)
    else hasFailed = true
    return told
  })))

  async function reload(): Promise<void> {
    right = askRight()
    await Promise.all([totals.reload(), customers.reload()])
  }
  onShow(() => void (hasFailed && reload()))

  return { totals, customers, growth, reload }
}
