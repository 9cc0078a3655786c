import { depotCache, storage } from '@/common/utils/storage'
import { log } from '@/platform/log'
import { mainGateway, secondGateway, testBackEnd } from './settings'

/** The base addresses of one mini-app, by environment. */
export interface Environments {
  product: string
  test: string
}

/** The path of the operator's services on the gateways. The test back end has no such prefix. */
const PREFIX = '/Norvelapp'

export const onMainGateway: Environments = { product: mainGateway + PREFIX, test: testBackEnd }
export const onSecondGateway: Environments = { product: secondGateway + PREFIX, test: testBackEnd }
/** For services outside the prefix. */
export const besidePrefix: Environments = { product: mainGateway, test: testBackEnd }
/** For a mini-app that only calls the depot service. */
export const onDepotService: Environments = {
  product: `${onMainGateway.product}/quorlet-server`,
  test: `${onMainGateway.test}/quorlet-server`
}

/** Evaluated for each call, so that a change of the stored environment applies to the next one. */
export type BaseAddress = () => string

/** Also accepts the name in double quotes, which the staff app may have passed. */
export const isTest = (): boolean => /^("?)test\1$/.test(depotCache.get('environment', ''))

/** The test address only if the stored name is exactly "test". */
export const exactBase = (environments: Environments): BaseAddress => () =>
  storage.getStorageDataSync('environment') === 'test' ? environments.test : environments.product

/** Also accepts the name in double quotes. */
export const unquotingBase = (environments: Environments): BaseAddress => () => {
  try {
    return isTest() ? environments.test : environments.product
  } catch (error) {
    log.error('修改对应环境请求地址出错，以正式环境运行', error)
    return environments.product
  }
}

/** For paths without a leading "/". */
export const slashedBase = (environments: Environments): BaseAddress => {
  const base = exactBase(environments)
  return () => `${base()}/`
}
