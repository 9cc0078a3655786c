import { reactive } from 'vue'

/** The signed-in warehouse. */
export const warehouseStore = reactive({
  hasLogin: false,
  /** The warehouse has signed in on the login page, not through the staff app, so it can sign out. */
  hasOwnLogin: false,
  data: {} as { id?: number | string; code?: number | string; name?: number | string; token?: string },
  version: '',
  /** The environment in which the mini-app has started. */
  versionName: ''
})
