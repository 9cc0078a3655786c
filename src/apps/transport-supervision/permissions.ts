const right = (name: string) => `assistant:passenger_monitor:${name}`

/** Permission keys, named after what they open. */
export const PERMISSIONS = {
  pending: right('pending_problem'),
  handled: right('my_problem'),
  all: right('problem_all'),
  report: right('submit_work_order'),
  submitSaved: right('save_work_order'),
  statistics: right('query_statistical_data'),
  inspections: right('inspection_table'),
  undoDeletion: right('undo_delete')
}

/** The permission keys of the `steps`: what a section, a station, an inspector or an auditor may do with a problem. */
export const STEP_PERMISSIONS = {
  secReject: right('reject_to_inspector'),
  assign: right('problem_designate'),
  rectifyCommit: right('handle_worker_order'),
  secRejectCheck: right('await_audit_reject'),
  secCommitCheck: right('await_audit_pass'),
  staReject: right('reject_to_section'),
  staCommit: right('rectify'),
  reject: right('verify_work_reject'),
  pass: right('verify_work_pass'),
  remove: right('do_delete'),
  deleteReject: right('delete_reject'),
  deletePass: right('delete_pass')
}
