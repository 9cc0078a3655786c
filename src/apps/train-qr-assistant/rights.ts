/**
 * Builds the same keys as `PERMISSIONS`, with `patrol` and `depot` in place of `check` and
 * `follow`. The two lists are independent, so a key changed here stays unchanged there.
 */
const right = (name: string) => `assistant:qr_code_patrol:${name}`

/** What each service takes. */
export const rights = {
  bind: right('bind_train_bottom_number'),
  remedy: right('additional_record'),
  patrol: right('patrol'),
  update: right('update'),
  damage: right('loss_report'),
  correct: right('model_correction'),
  enter: right('record_train_bottom_number'),
  depot: right('view_loss_report')
}
