/**
 * Settings that differ between installations, read from the environment at build time. .env.example describes them.
 * The default addresses are those of the simulator, relative to the mini-app's own host.
 * Each setting is a separate constant, so that a mini-app only contains those it uses.
 */
export const mainGateway: string = import.meta.env.APP_MAIN_GATEWAY || '/gateway'
export const secondGateway: string = import.meta.env.APP_SECOND_GATEWAY || '/gateway2'
export const testBackEnd: string = import.meta.env.APP_TEST_BACK_END || '/test'

/** The device warehouse's own back ends. Each address ends with "/". */
export const warehouseAddresses: Record<string, string> = {
  dev: import.meta.env.APP_WAREHOUSE_DEV || '/warehouse/dev/',
  test: import.meta.env.APP_WAREHOUSE_TEST || '/warehouse/test/',
  product: import.meta.env.APP_WAREHOUSE_PRODUCT || '/warehouse/product/',
  prd_jk: import.meta.env.APP_WAREHOUSE_PRD_JK || '/warehouse/prd_jk/'
}
/** The warehouse runs outside the staff app, with its own login. */
export const warehouseAlone = import.meta.env.APP_WAREHOUSE_ALONE === 'true'
/** The name under which the staff app knows the warehouse. */
export const warehouseAppCode: string = import.meta.env.APP_WAREHOUSE_APP_CODE || 'device-warehouse'
export const warehouseVersion: string = import.meta.env.APP_WAREHOUSE_VERSION || '1.0.0'
/** The version as a number and the maker's name, both shown at the bottom of the home page. */
export const warehouseVersionCode: string = import.meta.env.APP_WAREHOUSE_VERSION_CODE || '100'
export const warehouseMaker: string = import.meta.env.APP_WAREHOUSE_MAKER || ''
/** The initial text of the password field on the login page. May be empty. */
export const warehouseFirstPassword: string = import.meta.env.APP_WAREHOUSE_FIRST_PASSWORD || ''
/** The key that encrypts the password for sending: 24 characters, used as they are. */
export const warehouseLoginKey: string = import.meta.env.APP_WAREHOUSE_LOGIN_KEY || ''
/** Sent with each picture in the header `inspToke`. */
export const warehouseUploadToken: string = import.meta.env.APP_WAREHOUSE_UPLOAD_TOKEN || ''
/** The address where the warehouse looks for a newer version of itself. */
export const versionService: string = import.meta.env.APP_VERSION_SERVICE || `${mainGateway}/Norvelapp`

/** The version that a mini-app's profile page shows. */
export const appVersion: string = import.meta.env.APP_VERSION || '1.0.0'

/** The number that staff call about their meals. */
export const mealServicePhone: string = import.meta.env.APP_MEAL_SERVICE_PHONE || ''

/** The first part of the codes in the trains, such as "https://" and a host name. Separated by commas in the environment. */
export const trainCodeHosts: string[] = (import.meta.env.APP_TRAIN_CODE_HOSTS || `${mainGateway},${secondGateway}`).split(',')
