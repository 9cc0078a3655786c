import { getDateStr, time } from '@/common/utils/dates'
import type { Checks } from '@/composables/checks'
import type { Inspector } from '../../app'
import { hasToiletNumber, STATION, TRAIN, type Id, type Problem, type ProblemFields } from '../../problems'

/** A problem as the inspector enters it. Other fields of a saved problem are sent back unchanged. */
export interface Draft extends ProblemFields {
  id?: Id
  /** The risk that describes it. */
  riskDictId: Id
  /** Only shown, not sent: the service calculates the deadline itself. */
  rectificationDate: string
}

const dayOf = (moment: string) => new Date(time.timeToTimestamp(moment))
export const deadlineFor = (day: string): string => getDateStr({ baseDate: dayOf(day), pre: false, next: true, day: 7 })
export const dayBefore = (day: string): string => getDateStr({ baseDate: dayOf(day), day: 1 })

/** A new problem, which starts with the inspector's last input. */
export function newDraft({ userId = '', userName = '', phonenumber = '', lastInput }: Inspector, today: string): Draft {
  const { accompanyInspectorName = '', sectionId = '', sectionProblemType, trainName = '', stationId = '', problemTypeId = '', toiletNumber = '' } = lastInput
  return {
    applicantName: userName, inspectorId: userId, applicantPhone: phonenumber, userName, applyDate: today, rectificationDate: deadlineFor(today),
    accompanyInspectorName, sectionId, sectionName: '', sectionProblemType: String(sectionProblemType ?? ''), stationId, stationName: '', trainName,
    problemTypeId, problemTypeName: '', toiletNumber, sectionManagerId: '', sectionManagerName: '', problemDesc: '', workFlowId: '',
    riskDictId: '', securityRiskDesc: '', problemNo: ''
  }
}

/** Adds fields from the service to a draft: those of a saved problem, or a few for a new one. */
export function filledDraft(draft: Partial<Draft>, more: Partial<Problem>): Draft {
  const { securityRiskId, picUrl: _pictures, ...fields } = more
  // Ignore null: a new problem would lose its inspector's name, which can't be entered.
  const known = Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== null))
  const filled = { ...draft, ...known, ...(securityRiskId && { riskDictId: securityRiskId }) }
  for (const name of ['createTime', 'updateTime']) delete (filled as Record<string, unknown>)[name]
  return { ...filled, sectionProblemType: String(filled.sectionProblemType ?? '') } as Draft
}

/** Whether the draft is still as a new problem starts, so that there is nothing to save. */
export function isUntouched(draft: Draft, inspector: Inspector, today: string): boolean {
  // The name of the type follows from its id.
  const { workFlowId, problemTypeName } = draft
  const fresh: object = { ...newDraft(inspector, today), workFlowId, problemTypeName }
  return Object.entries(draft).every(([name, value]) => String(value ?? '') === String(fresh[name as keyof object] ?? ''))
}

export const checksOf = (draft: Draft): Checks => [
  [draft.applyDate, '请选择检查日期', '检查日期'],
  [draft.applicantName, '请输入姓名', '监察人员'],
  [draft.accompanyInspectorName, '请输入共检监察人员', '共检监察'],
  [draft.sectionId, '请选择单位', '问题单位'],
  [draft.sectionProblemType, '请选择地点', '问题地点'],
  [draft.sectionProblemType === TRAIN || draft.stationId, '请选择车站', '问题车站'],
  [draft.sectionProblemType === STATION || draft.trainName, '请选择车次', '问题车次'],
  [!hasToiletNumber(draft) || draft.toiletNumber, '请选择厕所编号', '厕所编号'],
  [draft.sectionManagerId, '请选择站段管理员', '站段管理员'],
  // The name of the type decides whether a toilet number is needed.
  [draft.problemTypeId && draft.problemTypeName, '请选择问题类型', '问题类型'],
  [draft.riskDictId, '请选择问题描述', '问题描述']
]

/** The record to send, without empty fields and those that don't apply to the place. */
export function recordOf(draft: Draft, urls: readonly string[], status: number) {
  const unused = new Set([
    'rectificationDate',
    ...(draft.sectionProblemType === TRAIN ? ['stationId', 'stationName'] : ['trainName']),
    ...(hasToiletNumber(draft) ? [] : ['toiletNumber'])
  ])
  const fields = Object.entries(draft).filter(([name, value]) => value && !unused.has(name))
  return { ...Object.fromEntries(fields), picUrl: urls.join(','), status }
}
