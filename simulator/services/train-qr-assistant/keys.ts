/**
 * Builds the permission strings of the mini-app's users from one shared prefix, so `check` becomes
 * `assistant:qr_code_patrol:patrol`.
 */
const key = (name: string) => `assistant:qr_code_patrol:${name}`

/** What the mini-app's users may do. */
export const keys = {
  bind: key('bind_train_bottom_number'),
  remedy: key('additional_record'),
  check: key('patrol'),
  update: key('update'),
  damage: key('loss_report'),
  correct: key('model_correction'),
  enter: key('record_train_bottom_number'),
  follow: key('view_loss_report')
}
