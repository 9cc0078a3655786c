/*
 * Holds the rules by which a problem passes between inspector, section and station. The table of
 * moves says which state each step needs and leads to; `move` checks this, changes the state and
 * adds a history entry. Status and history have to change together, since the lists of handled
 * problems and the progress pages read the history. `waitsFor` derives from the state whose turn
 * it is, and `missingIn` decides whether a draft may be reported.
 */
import type { StepDetail, StepRecord } from '@/apps/transport-supervision/endpoints'
import { STEP_PERMISSIONS } from '@/apps/transport-supervision/permissions'
import { SAVED, statuses, type Id, type Problem, type ProgressEntry } from '@/apps/transport-supervision/problems'
import { momentText, numbering, refuse, same, type Caller, type Sent } from '../../framework'
import { problemTypes, risks, stationOf, unitOf, units } from './organisation'

export interface StoredProblem extends Problem {
  riskDictId?: Id
  /** Who has to solve the problem after the section has passed it on. */
  receiverId?: Id
  /**
   * `userId` tells who took part in a problem, and `detail` is kept for the request that opens a
   * single step.
   */
  history: (ProgressEntry & { userId: Id; detail?: StepDetail })[]
}

/** A step: the states it leads from and to, and its texts in the progress list. */
export interface Move {
  from: number
  to: number
  title: string
  /** The title of the step's page. */
  heading: string
}

/**
 * The keys are those of `STEP_PERMISSIONS`, so one name selects both a step and the permission for
 * it, and a new permission without a move doesn't compile.
 */
export const moves: Record<keyof typeof STEP_PERMISSIONS, Move> = {
  secReject: { from: 2, to: 1, title: '退回', heading: '退回监察人员' },
  assign: { from: 2, to: 7, title: '流转', heading: '流转' },
  rectifyCommit: { from: 2, to: 3, title: '整改完成', heading: '整改完成' },
  staReject: { from: 7, to: 2, title: '退回', heading: '退回站段' },
  staCommit: { from: 7, to: 8, title: '整改完成', heading: '整改完成' },
  secRejectCheck: { from: 8, to: 7, title: '退回', heading: '审核驳回' },
  secCommitCheck: { from: 8, to: 3, title: '通过', heading: '审核通过' },
  reject: { from: 3, to: 2, title: '退回', heading: '整改退回' },
  pass: { from: 3, to: 4, title: '通过', heading: '验收' },
  remove: { from: 1, to: 5, title: '申请删除', heading: '申请删除' },
  deletePass: { from: 5, to: 6, title: '通过', heading: '删除通过' },
  deleteReject: { from: 5, to: 1, title: '退回', heading: '驳回删除' }
}

/**
 * One counter for all problems, because a step's detail is looked up by `historyId` alone.
 */
const nextStep = numbering(9000)
const nameOfState = (status: number) => statuses.find(({ value }) => value === status)!.label
const nameOfUser = (id: unknown) => units.flatMap(({ staff }) => staff).find(({ userId }) => same(userId, id))?.userName

/** Whether a problem in its current state waits for this user. */
export function waitsFor(problem: StoredProblem, { user, may }: Pick<Caller, 'user' | 'may'>): boolean {
  const { status } = problem
  // A user with all permissions acts for everybody, so every problem counts except solved (4) and
  // deleted (6) ones.
  if (may('*:*:*')) return status !== 4 && status !== 6
  // A requested deletion waits for whoever may grant it, not for a particular person.
  if (status === 5) return may(STEP_PERMISSIONS.deletePass)
  // For the remaining states one person is responsible: a section manager, for example, has the
  // problems in 2 and 8. States 4 and 6 have no holder.
  const holder = { 1: problem.inspectorId, 2: problem.sectionManagerId, 8: problem.sectionManagerId, 7: problem.receiverId, 3: problem.inspectorId }[status]
  return same(holder, user.userId)
}

/**
 * Status and its text are stored side by side, so each change should go through here; setting
 * `status` alone would leave the old text in the lists.
 */
export function setState(problem: StoredProblem, status: number): void {
  Object.assign(problem, { status, statusDesc: nameOfState(status) })
}

/**
 * The current time is the default, and a caller can pass an earlier one. `hasDetail` lets the
 * progress list show that there is more to fetch without sending it.
 */
export function note(problem: StoredProblem, title: string, { userId, userName }: Caller['user'], time = momentText(), detail?: StepDetail): void {
  const historyId = nextStep()
  problem.history.push({ title, time, name: userName, userId, historyId, hasDetail: detail !== undefined, detail })
}

/** Records a step and changes the problem's state. */
export function move(problem: StoredProblem, { from, to, title, heading }: Move, sent: Sent<StepRecord>, user: Caller['user'], time?: string): void {
  // Refuses a step sent from an outdated page, for example when a colleague has already moved the
  // problem on. It comes first, so nothing has changed by then.
  if (problem.status !== from) refuse(`该工单已是“${problem.statusDesc}”，请刷新后查看`)
  const { operatorOpinions, operatorUrls, score, rectificationReceiverId } = sent
  // Uses the receiver sent, or else the one already stored. When the section rejects the station's
  // work (8 to 7), the problem can thus return to the same person without a new choice.
  if (to === 7) problem.receiverId = rectificationReceiverId ?? problem.receiverId ?? refuse('请选择流转对象')
  // A score of 0 is valid; only a missing one is refused. This stands before `setState`, so a
  // refusal leaves state and history as they were.
  if (to === 4) problem.score = Number(score ?? refuse('请输入评分'))
  setState(problem, to)
  note(problem, title, user, time, {
    status: heading, opinions: operatorOpinions, urls: operatorUrls, score: score ?? null, receiverName: to === 7 ? nameOfUser(problem.receiverId) : null
  })
}

/** Adds the names for the ids, and the deduction for the problem's type. */
export function addNames(problem: StoredProblem): StoredProblem {
  const unit = unitOf(problem.sectionId)
  const type = problemTypes.find(({ id }) => same(id, problem.problemTypeId))
  const risk = risks.find(({ id }) => same(id, problem.securityRiskId))
  // Changes the given problem and returns it. The names are copies, so this has to run again
  // whenever the ids change. Ids that aren't found give empty texts, and a null deduction.
  return Object.assign(problem, {
    sectionName: unit?.name ?? '', stationName: stationOf(problem.stationId)?.stationName ?? '',
    sectionManagerName: unit?.managers.find(({ userId }) => same(userId, problem.sectionManagerId))?.userName ?? '',
    problemTypeName: type?.name ?? '', deduction: type?.deduction ?? null, securityRiskDesc: risk?.securityRiskDesc ?? '', problemNo: risk?.problemNo ?? ''
  })
}

/** Returns what is missing in a report, if anything. */
export function missingIn(problem: Sent<Problem>): string | undefined {
  if (!problem.sectionId || !problem.sectionManagerId) return '问题单位和站段管理员不能为空'
  // A problem of type 1 happened on a train and needs its name; any other needs a station.
  // `String` lets the type arrive as a number or as text.
  if (String(problem.sectionProblemType) === '1' ? !problem.trainName : !problem.stationId) return '问题地点不能为空'
  if (!problem.problemTypeId || !problem.securityRiskId) return '问题类型和问题描述不能为空'
  return problem.picUrl ? undefined : '请上传问题图片'
}
export const isReady = (problem: StoredProblem): boolean => problem.status === SAVED && !missingIn(problem)
