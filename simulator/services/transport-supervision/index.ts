/**
 * Problems that inspectors find in stations and on trains, and how they are solved.
 *
 * Status: a saved problem is 1, a reported one 2. The section sends it back (1), passes it on (7) or solves it (3). The
 * station returns it (2) or submits its work for a check (8), which is rejected (7) or accepted (3). The inspector
 * sends it back (2) or accepts it (4). The deletion of a saved problem is requested (5), then rejected (1) or granted
 * (6).
 */
import type { Colleague, ListOptionsQuery, Names, ProblemQuery, Risk, StepRecord, SupervisionUser } from '@/apps/transport-supervision/endpoints'
import { PERMISSIONS, STEP_PERMISSIONS } from '@/apps/transport-supervision/permissions'
import { REPORTED, SAVED, type Id, type Problem, type ProblemRow } from '@/apps/transport-supervision/problems'
import { person } from '../../railway/people'
import { dayText, get, keepUpload, matches, matchesFilter, momentText, numbering, paged, post, refuse, same, within, type Caller, type Paging, type Sent, type Service } from '../../framework'
import { averages, months, shares, stationYears } from './figures'
import { addNames, isReady, missingIn, move, moves, note, setState, waitsFor, type StoredProblem } from './flow'
import { auditor, categories, colleague, inspector, manager, names, risks, stationMaster, toiletsOf, unitOf, units } from './organisation'
import { numberFor, sampleProblems } from './samples'

const { pending, handled, all, statistics, inspections } = PERMISSIONS
const role = (roleKey: string, roleName: string) => ({ roles: [{ roleKey, roleName }] })
const flow = '/problemFlow'
const work = '/problem-work-flow'

/**
 * The inspector holds all of `PERMISSIONS` but only three steps; the other steps are divided among
 * section, station and auditor, so a problem needs several of these users to run its full course.
 */
const service: Service = {
  users: [
    {
      token: 'supervision-inspector', role: '监察员', does: '上报问题、验收整改、申请删除', user: { ...inspector, ...role('station_inspector', '监察员') },
      permissions: [...Object.values(PERMISSIONS), STEP_PERMISSIONS.remove, STEP_PERMISSIONS.reject, STEP_PERMISSIONS.pass]
    },
    {
      token: 'supervision-section', role: '站段管理员', does: '整改、流转、退回，审核车站的整改', user: { ...manager, ...role('section_manager', '站段管理员') },
      permissions: [pending, handled, statistics, inspections, STEP_PERMISSIONS.secReject, STEP_PERMISSIONS.assign, STEP_PERMISSIONS.rectifyCommit, STEP_PERMISSIONS.secRejectCheck, STEP_PERMISSIONS.secCommitCheck]
    },
    {
      token: 'supervision-station', role: '车站值班站长', does: '整改流转来的问题，或退回站段', user: { ...stationMaster, ...role('station_manager', '车站管理员') },
      permissions: [pending, handled, STEP_PERMISSIONS.staReject, STEP_PERMISSIONS.staCommit]
    },
    {
      token: 'supervision-auditor', role: '监察主管', does: '审核删除申请，查看全部工单', user: { ...auditor, ...role('railway_manager', '路局管理员') },
      permissions: [pending, handled, all, statistics, inspections, STEP_PERMISSIONS.deleteReject, STEP_PERMISSIONS.deletePass]
    },
    { token: 'supervision-chief', role: '系统管理员', does: '有全部权限，替所有人处理', user: colleague, permissions: ['*:*:*'] }
  ],
  path: '/passenger-monitor',
  // The problems and counters live in this closure. Lists, steps and statistics all work on the
  // same objects, so a step shows in the next answer of every other route.
  routes(backEnd) {
    const problems = sampleProblems(backEnd)
    // Ids and work numbers have separate counters because they're given out at different moments:
    // a number when the form asks for one, an id when a draft is first saved.
    const nextId = numbering(5100)
    const nextNumber = numbering(100)
    // A problem is known by two ids. Drafts and the detail page use `id`, while the steps send
    // `workId` and go through `problemOf`.
    const problemWith = (id: unknown) => problems.find(problem => same(problem.id, id)) ?? refuse('工单不存在或已被清理')
    const problemOf = (workId: unknown) => problems.find(problem => same(problem.workId, workId)) ?? refuse('工单不存在或已被清理')

    /* ---- lists ---- */

    const own = {
      // The keys 1, 2 and 3 are also the `pageType` values that clients send, so they can't be
      // renumbered freely.
      1: (problem: StoredProblem, caller: Caller) => waitsFor(problem, caller),
      // Handled means that the user has an entry in the history. Saving a draft adds none, so a
      // new draft appears here only once it's reported.
      2: (problem: StoredProblem, { user }: Caller) => problem.history.some(({ userId }) => same(userId, user.userId)),
      3: (problem: StoredProblem) => problem.status !== SAVED
    }
    // All conditions must hold together. The result contains the stored problems themselves, not
    // copies, so handlers map them to rows or values before answering.
    const listed = (kind: keyof typeof own, query: Sent<ProblemQuery>, caller: Caller) => problems.filter(problem => own[kind](problem, caller)
      && matchesFilter(query.status, problem.status) && matchesFilter(query.stationId, problem.stationId) && matchesFilter(query.trainName, problem.trainName)
      && matches(query.workFlowId, problem.workFlowId) && within(problem.applyDate, query.startTime, query.endTime))
    // Renames the two dates for the list. `preCommit` is 'pass' only for saved drafts with nothing
    // missing, the ones that a batch report would accept.
    const rowOf = (problem: StoredProblem): ProblemRow => ({
      id: problem.id, workFlowId: problem.workFlowId, status: problem.status, statusDesc: problem.statusDesc, sectionProblemType: problem.sectionProblemType,
      stationName: problem.stationName, trainName: problem.trainName, problemTypeName: problem.problemTypeName, score: problem.score,
      applyStrDate: problem.applyDate, rectificationStrDate: problem.rectificationDate, preCommit: isReady(problem) ? 'pass' : undefined
    })
    // The kind is fixed when the route is set up, and the returned function then handles each
    // request.
    const list = (kind: keyof typeof own) => (query: Sent<ProblemQuery & Paging>, caller: Caller) => {
      // Filters before paging, so the number of pages fits the filtered list and not all problems.
      const page = paged(listed(kind, query, caller), query)
      return { list: page.list.map(rowOf), totalPage: page.pages }
    }
    // Collects the problems from which the filter options are made. Only the status is passed on,
    // so choosing a station or train doesn't shorten the list of choices. `pageType` has to be 1,
    // 2 or 3, the keys of `own`.
    const found = ({ status, pageType }: Sent<ListOptionsQuery>, caller: Caller) => listed(Number(pageType) as keyof typeof own, { status }, caller)

    /* ---- drafts ---- */

    function save(sent: Sent<Problem & { riskDictId: Id }>, { user }: Caller): StoredProblem {
      // With an id an existing draft is changed, without one a new draft is made. An unknown id is
      // refused, and so is a problem that has left the saved state.
      const known = sent.id ? problemWith(sent.id) : undefined
      if (known && known.status !== SAVED) refuse('该工单已提交，不能再修改')
      const id = known?.id ?? nextId()
      const { riskDictId, ...fields } = sent
      // The cast is needed because most fields are still missing; they're filled in below. The
      // `workId` follows from the id: 5200 gives W8200.
      const problem = known ?? ({ id, workId: `W${Number(id) + 3000}`, inspectorId: user.userId, inspectorName: user.userName, history: [] } as unknown as StoredProblem)
      // Clears fields that the request may leave out. Otherwise a draft changed from a train to a
      // station would keep its old train name.
      for (const name of ['stationId', 'trainName', 'toiletNumber', 'problemDesc'] as const) problem[name] = ''
      // The form calls the risk `riskDictId`, while the stored problem, `addNames` and `missingIn`
      // use `securityRiskId`.
      Object.assign(problem, fields, { securityRiskId: riskDictId ?? '', rectificationDate: '' })
      // The time is added so that the date is read as local time; a date alone would be read as
      // UTC and could shift by a day.
      const day = new Date(`${sent.applyDate ?? dayText()}T00:00:00`)
      // Sets the date for solving the problem seven days later. `setDate` carries over month ends
      // and returns a number, hence the second `new Date`: 2025-03-28 becomes 2025-04-04.
      problem.rectificationDate = dayText(new Date(day.setDate(day.getDate() + 7)))
      // New drafts go to the front; `lastInputOf` depends on this, as it takes the first match for
      // the latest.
      if (!known) problems.unshift(problem)
      // Comes after the fields are copied, so a status in the request can't replace the saved
      // state.
      setState(problem, SAVED)
      return addNames(problem)
    }
    function report(problem: StoredProblem, { user }: Caller): void {
      // Needed for batch reports, where the ids may come from an outdated list. A batch is handled
      // one by one, so problems before a refused one stay reported.
      if (problem.status !== SAVED) refuse(`${problem.workFlowId}已提交，请刷新后查看`)
      const fault = missingIn(problem)
      if (fault) refuse(fault)
      setState(problem, REPORTED)
      // This entry makes the problem appear among those handled by the user.
      note(problem, '提交', user)
    }
    // Finds the user's latest reported problem to prefill the next form, or null if there is none.
    // Only the place, the type and the accompanying inspector are returned; description and
    // pictures belong to one problem.
    const lastInputOf = ({ user }: Caller) => {
      const last = problems.find(({ inspectorId, status }) => same(inspectorId, user.userId) && status !== SAVED)
      if (!last) return null
      const { accompanyInspectorName, sectionId, sectionProblemType, trainName, stationId, problemTypeId, toiletNumber } = last
      return { accompanyInspectorName, sectionId, sectionProblemType, trainName, stationId, problemTypeId, toiletNumber }
    }
    // The same people are offered for every section; the caller is removed when the list is sent.
    const colleagues: Colleague[] = [colleague, person('顾正华'), inspector].map(({ userId, userName }) => ({ id: userId, name: userName }))

    // Uses one name for both the permission and the move, so a route can't check the permission of
    // one step and carry out another. The state is checked in `move`.
    const step = (path: string, name: keyof typeof moves) => post<StepRecord>(path, STEP_PERMISSIONS[name], (sent, { user }) => move(problemOf(sent.workId), moves[name], sent, user))

    return [
      get<object, SupervisionUser>('/permission/getInfo', (_, caller) => ({
        user: caller.user, permissions: caller.permissions, lastInputMessage: lastInputOf(caller),
        inspectors: units.map(({ id }) => ({ sectionId: id, inspectorList: colleagues.filter(({ id }) => id !== caller.user.userId) }))
      })),
      post('/problem/getDate', () => momentText()),
      post(`${flow}/getMyProblemReportListCount`, (_, caller) => ({ pendingCount: listed(1, {}, caller).length })),
      post('/minio/upload', keepUpload(backEnd)),

      post<object, Names>('/section/sectionList', () => Object.fromEntries(units.map(({ id, name }) => [id, name]))),
      get<{ id: Id }, Names>('/section/getUserBySectionId', ({ id }) => names(unitOf(id)?.managers ?? [])),
      get<{ sectionId: Id }, Names>('/station/getAllUserBySectionId', ({ sectionId }) => names(unitOf(sectionId)?.staff ?? [])),
      get<{ sectionId: Id }>('/station/getStations', ({ sectionId }) => unitOf(sectionId)?.stations ?? []),
      post('/problem-category/list', () => categories),
      post<{ stationId: Id }>('/toilet/getToiletByStation', ({ stationId }) => [{ stationId, toiletList: toiletsOf(stationId) }]),
      post<{ keyword: string }, Risk[]>('/securityRiskDict/selectRiskDictByKeyword', ({ keyword }) => risks.filter(risk => matches(keyword, risk.securityRiskDesc, risk.problemNo))),

      get('/problem/getWorkFLowId', () => numberFor(dayText(), nextNumber())),
      post(`${flow}/getBackFillInfo`, () => null),
      post<Problem & { riskDictId: Id }>(`${flow}/problemSave`, PERMISSIONS.report, (sent, caller) => save(sent, caller).id),
      post<Problem & { riskDictId: Id }>(`${flow}/problemReport`, PERMISSIONS.report, (sent, caller) => {
        // Checks before saving, so a refused report leaves no draft behind. `securityRiskId` is
        // filled in here because `save` would set it only later.
        const fault = missingIn({ ...sent, securityRiskId: sent.riskDictId })
        if (fault) refuse(fault)
        const problem = save(sent, caller)
        // Takes the draft just saved from 1 to 2. `report` repeats the check because batch reports
        // reach it directly.
        report(problem, caller)
        return problem.id
      }),
      post<Id[]>(`${flow}/problemBatchReport`, PERMISSIONS.submitSaved, (ids, caller) => ids.map(problemWith).forEach(problem => report(problem, caller))),

      post(`${flow}/getPendingProblemList`, pending, list(1)),
      post(`${flow}/getMyProblemReportList`, handled, list(2)),
      post(`${flow}/getProblemReportListForAll`, all, list(3)),
      post<ListOptionsQuery>(`${flow}/trainNumberList`, (query, caller) => [...new Set(found(query, caller).map(({ trainName }) => trainName).filter(Boolean))].sort()),
      post<ListOptionsQuery>(`${flow}/trainStationList`, (query, caller) =>
        [...new Map(found(query, caller).filter(({ stationId }) => stationId).map(({ stationId, stationName }) => [stationId, { stationId, stationName }])).values()]),
      post<ProblemQuery>(`${flow}/exportProblemReportListForMe`, all, (query, caller) => {
        // Uses `||` for the place because `addNames` stores an empty station name for problems on
        // trains, but `??` for the score, so that a 0 is kept.
        const lines = listed(3, query, caller).map(row => [row.workFlowId, row.statusDesc, row.stationName || row.trainName, row.problemTypeName, row.applyDate, row.score ?? ''].join(','))
        // The headings have to stay in the order of the six values above.
        const text = ['工单号,状态,地点,问题类型,上报日期,扣分', ...lines].join('\n')
        // The byte order mark at the start lets spreadsheet programs recognise UTF-8, without
        // which the Chinese text could be garbled.
        return { url: backEnd.keepFile(new File([`\ufeff${text}`], '客运监察工单.csv', { type: 'text/csv' })) }
      }),

      get<{ id: Id }>(`${flow}/queryProblemInfo/{id}`, ({ id }) => {
        // Leaves out the history, which contains user ids and step details; the progress list and
        // each step's detail have their own requests.
        const { history: _, ...problem } = problemWith(id)
        return problem
      }),
      post<{ id: Id }>(`${flow}/overallProgressToMallNew`, ({ id }) => problemWith(id).history.map(({ title, time, name, hasDetail, historyId }) => ({ title, time, name, hasDetail, historyId }))),
      post<{ historyId: Id }>('/problem-work-history-flow/overallProgressDetail', ({ historyId }) =>
        problems.flatMap(({ history }) => history).find(entry => same(entry.historyId, historyId))?.detail ?? refuse('该步骤没有详情')),

      step(`${work}/stationMangerToInspector`, 'secReject'),
      step(`${work}/problemDesignate`, 'assign'),
      step(`${work}/problemWorkRectify`, 'rectifyCommit'),
      step(`${work}/awaitAuditReject`, 'secRejectCheck'),
      step(`${work}/awaitAuditPass`, 'secCommitCheck'),
      step(`${work}/stationBackToStationManager`, 'staReject'),
      step(`${work}/stationToStationManager`, 'staCommit'),
      step(`${work}/problemWorkRejectForWorkFlow`, 'reject'),
      step(`${work}/problemWorkPass`, 'pass'),
      step(`${flow}/applyDeleteProblem`, 'remove'),
      step(`${flow}/rejectDeleteProblem`, 'deleteReject'),
      step(`${flow}/auditDeleteProblem`, 'deletePass'),
      post<StepRecord>(`${flow}/cancelDeleteProblem`, PERMISSIONS.undoDeletion, ({ workId }, { user }) =>
        move(problemOf(workId), { from: 5, to: 1, title: '撤销删除', heading: '撤销删除' }, {}, user)),

      post(`${flow}/queryAvgScoreByStation`, statistics, () => averages(problems)),
      post<{ status: Id }>(`${flow}/queryCountByMonth`, statistics, ({ status }) => months(problems, status)),
      post(`${flow}/queryProportionBySection`, statistics, () => shares(problems, ({ sectionName }) => sectionName)),
      post(`${flow}/queryProportionByType`, statistics, () => shares(problems, ({ problemTypeName }) => problemTypeName)),
      post<{ sectionId: Id }>(`${work}/queryOneYearSupervise`, inspections, ({ sectionId }) => stationYears(problems, sectionId))
    ]
  }
}

export default service
