/**
 * What differs between installations, read from the environment when a mini-app is built; .env.example tells each.
 * The default addresses are the simulator's, below the host that serves the mini-app.
 * One constant each, so that a mini-app carries only those it uses.
 */
export const mainGateway: string = import.meta.env.APP_MAIN_GATEWAY || '/gateway'
export const secondGateway: string = import.meta.env.APP_SECOND_GATEWAY || '/gateway2'
export const testBackEnd: string = import.meta.env.APP_TEST_BACK_END || '/test'

/** The device warehouse's own back ends; each address ends in "/". */
export const warehouseAddresses: Record<string, string> = {
  dev: import.meta.env.APP_WAREHOUSE_DEV || '/warehouse/dev/',
  test: import.meta.env.APP_WAREHOUSE_TEST || '/warehouse/test/',
  product: import.meta.env.APP_WAREHOUSE_PRODUCT || '/warehouse/product/',
  prd_jk: import.meta.env.APP_WAREHOUSE_PRD_JK || '/warehouse/prd_jk/'
}
/** The warehouse runs on its own, with its own login, in place of inside the staff app. */
export const warehouseAlone = import.meta.env.APP_WAREHOUSE_ALONE === 'true'
export const warehouseVersion: string = import.meta.env.APP_WAREHOUSE_VERSION || '1.0.0'
/** The version as a number, and who made it: both stand at the foot of the home page. */
export const warehouseVersionCode: string = import.meta.env.APP_WAREHOUSE_VERSION_CODE || '100'
export const warehouseMaker: string = import.meta.env.APP_WAREHOUSE_MAKER || ''
/** What the warehouse's login begins with in the password field; may be empty. */
export const warehouseFirstPassword: string = import.meta.env.APP_WAREHOUSE_FIRST_PASSWORD || ''
/** Enciphers the password on its way: 24 characters, taken as they stand. */
export const warehouseLoginKey: string = import.meta.env.APP_WAREHOUSE_LOGIN_KEY || ''
/** Goes with each picture in the header `inspToke`. */
export const warehouseUploadToken: string = import.meta.env.APP_WAREHOUSE_UPLOAD_TOKEN || ''
/** Where the warehouse asks for a newer version of itself. */
export const versionService: string = import.meta.env.APP_VERSION_SERVICE || `${mainGateway}/Norvelapp`

/** The version that a mini-app's profile page shows. */
export const appVersion: string = import.meta.env.APP_VERSION || '1.0.0'

/** Whom staff call about their meals. */
export const mealServicePhone: string = import.meta.env.APP_MEAL_SERVICE_PHONE || ''

/** How the codes fixed in the trains begin, such as "https://" and a host name, joined by ",". */
export const trainCodeHosts: string[] = (import.meta.env.APP_TRAIN_CODE_HOSTS || `${mainGateway},${secondGateway}`).split(',')
