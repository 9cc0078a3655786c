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

/** Loads today's figures if the user has the permission. After a failure, they are reloaded whenever the page is shown. */
export function useLiveFigures() {
  let hasFailed = false
  async function trackFailure<Result>(work: Promise<Result>): Promise<Result> {
    try {
      return await work
    } catch (error) {
      if (!(error instanceof PermissionError)) hasFailed = true
      throw error
    }
  }

  async function checkRight(): Promise<void> {
    try {
      keepPermissions((await dataOf($http.getUserInfo(), '用户查询失败'))?.permissions)
    } catch (error) {
      tellFailure(error)
      // The user has already seen the reason, so throw an error without a text for the figures that wait for this.
      throw new UserError()
    }
    // No text, because the page itself shows that the permission is missing.
    if (!hasPermissions(RIGHT)) throw new PermissionError('')
  }

  let right = checkRight()

  const totals = useLoaded(() => trackFailure(right.then(async () => {
    const today = latestPeriod('DAY', 'today')
    const figures = await figuresOf($http.liveDataTotal(today))
    return figures && { ...figures, day: today.queryValue }
  })))

  const growth = shallowRef<GrowthBar>()
  const customers = useLoaded(() => trackFailure(right.then(async () => {
    const figures = await dataOf($http.customerOperation(latestPeriod('DAY')))
    if (typeof figures?.homePageNewRate === 'string') growth.value = growthBar(figures.homePageNewRate)
    else hasFailed = true
    return figures
  })))

  async function reload(): Promise<void> {
    right = checkRight()
    await Promise.all([totals.reload(), customers.reload()])
  }
  onShow(() => void (hasFailed && reload()))

  return { totals, customers, growth, reload }
}
