/**
 * Builds the permission keys from one prefix, so `check` becomes
 * 'assistant:qr_code_patrol:patrol'. The home tiles take their `right` from here.
 */
const right = (name: string) => `assistant:qr_code_patrol:${name}`

/** Permission keys, named after what they open. */
export const PERMISSIONS = {
  bind: right('bind_train_bottom_number'),
  remedy: right('additional_record'),
  check: right('patrol'),
  update: right('update'),
  damage: right('loss_report'),
  correct: right('model_correction'),
  enter: right('record_train_bottom_number'),
  follow: right('view_loss_report')
}
