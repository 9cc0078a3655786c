/**
 * Settings of the simulated installation that have no default in the mini-apps. They replace the environment variables
 * in the simulator's builds, and its services use them too.
 */
export const settings = {
  APP_MEAL_SERVICE_PHONE: '0271-5550160',
  APP_TRAIN_CODE_HOSTS: 'https://order.yunzhou-rail.example,https://stats.yunzhou-rail.example',
  APP_WAREHOUSE_FIRST_PASSWORD: 'Warehouse-2024!',
  APP_WAREHOUSE_MAKER: '云州铁路信息设备公司',
  APP_WAREHOUSE_LOGIN_KEY: 'ABCDEFGHIJKLMNOPQRSTUVWX',
  APP_WAREHOUSE_UPLOAD_TOKEN: '0123456789abcdef0123456789abcdef'
}
