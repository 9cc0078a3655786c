import type { endpoints, StepRecord } from './endpoints'
import { ASSIGNED, DONE, isAt, pointsText, REPORTED, TO_ACCEPT, TO_CHECK, TO_DELETE, type Problem } from './problems'
import { STEP_PERMISSIONS } from './permissions'

/** Something that can be done with a problem. */
export interface Step {
  /** The problem's page offers the step in this status. */
  status?: number
  /** The text of the button there. */
  button: string
  /** The title of the step's page. */
  title: string
  heading: string
  hint?: string
  /** What the form requires. "deduction": the problem must come with the points to take off. */
  needs?: 'picture' | 'receiver' | 'deduction'
  call: keyof typeof endpoints
  success: string
  /** For steps of a deletion: sending also needs the permission, and then the problem's page closes, too. */
  deletes?: true
}

export const steps = {
  secReject: { status: REPORTED, button: '退回', title: '待整改', heading: '退回', call: 'stationMangerToInspector', success: '退回成功' },
  assign: { status: REPORTED, button: '流转', title: '待整改', heading: '整改流转', needs: 'receiver', call: 'problemDesignate', success: '流转成功' },
  rectifyCommit: { status: REPORTED, button: '整改完成', title: '待整改', heading: '整改完成', needs: 'picture', call: 'problemWorkRectify', success: '整改成功' },
  secRejectCheck: { status: TO_CHECK, button: '退回', title: '转派整改后待审核', heading: '填写驳回原因', call: 'awaitAuditReject', success: '驳回成功' },
  secCommitCheck: { status: TO_CHECK, button: '通过', title: '转派整改后待审核', heading: '审核通过', call: 'awaitAuditPass', success: '提交成功' },
  staReject: { status: ASSIGNED, button: '退回', title: '转派待整改', heading: '退回', call: 'stationBackToStationManager', success: '退回成功' },
  staCommit: { status: ASSIGNED, button: '整改完成', title: '转派待整改', heading: '整改', needs: 'picture', call: 'stationToStationManager', success: '提交成功' },
  reject: { status: TO_ACCEPT, button: '退回', title: '待验收', heading: '整改退回', call: 'problemWorkReject', success: '退回成功' },
  pass: { status: TO_ACCEPT, button: '通过', title: '待验收', heading: '整改通过', needs: 'deduction', call: 'problemWorkPass', success: '验收通过' },
  // Offered by the form of a saved problem, not by the problem's page.
  remove: { button: '删除', title: '删除提交', heading: '填写删除原因', hint: '描述删除原因', call: 'applyDeleteProblem', success: '提交成功', deletes: true },
  deleteReject: { status: TO_DELETE, button: '驳回', title: '驳回删除', heading: '填写驳回原因', call: 'rejectDeleteProblem', success: '驳回成功', deletes: true },
  deletePass: { status: TO_DELETE, button: '通过', title: '删除通过', heading: '填写通过原因', call: 'auditDeleteProblem', success: '通过成功', deletes: true }
} as const satisfies Record<keyof typeof STEP_PERMISSIONS, Step>

export type StepName = keyof typeof steps

/** The steps that the user may take with a problem in its current status. */
export const stepsFor = (problem: Pick<Problem, 'status'>, may: (right: string) => boolean): StepName[] =>
  (Object.entries(steps) as [StepName, Step][]).flatMap(([name, { status }]) => (status && isAt(problem, status) && may(STEP_PERMISSIONS[name]) ? name : []))

/** The points taken off, with two decimals. Empty if there is no number. */
export function deductionText(deduction: unknown): string {
  const text = String(deduction ?? '').trim()
  return text && Number.isFinite(Number(text)) ? Number(text).toFixed(2) : ''
}

/** The record to send, without empty fields. */
export const recordOf = (record: StepRecord): StepRecord =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value)) as unknown as StepRecord

/** The status of a problem, with the points taken off once it has been accepted. */
export const statusText = ({ status, statusDesc, score }: Pick<Problem, 'status' | 'statusDesc' | 'score'>): string =>
  [statusDesc, isAt({ status }, DONE) && pointsText(score)].filter(Boolean).join(' / ')
