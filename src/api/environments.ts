import { depotCache, storage } from '@/common/utils/storage'
import { log } from '@/platform/log'
import { mainGateway, secondGateway, testBackEnd } from './settings'

/** The base addresses of one mini-app, by environment. */
export interface Environments {
  product: string
  test: string
}

/** The gateways know the operator's services under this prefix; the test back end has none. */
const PREFIX = '/Norvelapp'

export const onMainGateway: Environments = { product: mainGateway + PREFIX, test: testBackEnd }
export const onSecondGateway: Environments = { product: secondGateway + PREFIX, test: testBackEnd }
/** Some services stand beside the prefix. */
export const besidePrefix: Environments = { product: mainGateway, test: testBackEnd }
/** The depot service itself, for a mini-app that calls nothing else. */
export const onDepotService: Environments = {
  product: `${onMainGateway.product}/quorlet-server`,
  test: `${onMainGateway.test}/quorlet-server`
}

/** Asked for each call, so that another stored environment holds from the next call on. */
export type BaseAddress = () => string

/** Also understands a name that the staff app handed over in double quotes. */
export const isTest = (): boolean => /^("?)test\1$/.test(depotCache.get('environment', ''))

/** Production unless the name is exactly "test". */
export const exactBase = (environments: Environments): BaseAddress => () =>
  storage.getStorageDataSync('environment') === 'test' ? environments.test : environments.product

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
