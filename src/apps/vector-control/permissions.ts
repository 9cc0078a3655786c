/**
 * Prefixes a name to form a full permission key: `right('cancel_report')` gives
 * "assistant:vector_control:cancel_report". Five of the keys guard pages in app.ts.
 */
const right = (name: string) => `assistant:vector_control:${name}`

/** Permission keys, named after what they open. */
export const PERMISSIONS = {
  reportNormal: right('ordinary_speed_report'),
  reportBullet: right('high_speed_report'),
  readUnconfirmed: right('query_unconfirmed_record'),
  readConfirmed: right('query_confirmed_record'),
  readReports: right('query_report_record'),
  cancel: right('cancel_report'),
  confirm: right('report_record_confirm')
}
