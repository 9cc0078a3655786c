import { reactive } from 'vue'

/** The login of the device warehouse: its account is the warehouse itself. */
export const warehouseStore = reactive({
  hasLogin: false,
  /** The warehouse has signed in by itself, not the staff app for it: so it can sign out. */
  byItself: false,
  data: {} as { id?: number | string; code?: number | string; name?: number | string; token?: string },
  version: '',
  /** The environment in force when the mini-app started. */
  versionName: ''
})
