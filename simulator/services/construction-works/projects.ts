/*
 * Answers the project-level questions: what waits for the caller, how far a project has come,
 * which tasks are offered, and which documents exist. The counters in waits are the common source
 * for the figures and the reminder text, so both agree. They read the sites' live points, boxes
 * and changes at each request, which means a state changed by another route shows up at once.
 */
import type { Colleague, OfProject, ProjectQuery } from '@/apps/construction-works/endpoints'
import type { Figures, Project, TaskGroup } from '@/apps/construction-works/projects'
import { get, matches, paged, periodStart, post, type BackEnd, type Caller, type Id, type Route, type Sent } from '../../framework'
import { standards } from './samples'
import { supervises, type Find, type Site } from './site'

/* ---- pending work ---- */

const waits = {
  // A point waits for the supervisor in state 3 and for the builder in 0, 2 or 6. With the states
  // 0, 0, 1, 2, 2, 3, 4, 5, 6, 7 the builder has five waiting and the supervisor one.
  points: ({ points }: Site, caller: Caller) => points.filter(({ mediaStatus }) => (supervises(caller) ? mediaStatus === 3 : [0, 2, 6].includes(mediaStatus))).length,
  boxes: ({ boxes }: Site, caller: Caller) => boxes.filter(({ status }) => status === (supervises(caller) ? 3 : 2)).length,
  // Builders get zero here, since the role is part of the condition.
  changes: ({ changes }: Site, caller: Caller) => changes.filter(({ auditStatus }) => supervises(caller) && auditStatus === 1).length
}

const figuresOf = (site: Site, caller: Caller): Figures => {
  const { points, boxes } = site
  // Completed means exactly state 7; states 4 to 6 count as size-confirmed but not as complete.
  return {
    ghMediaCount: points.length, sizeConfirmMediaCount: points.filter(({ mediaStatus }) => mediaStatus > 0).length, completeMediaCount: points.filter(({ mediaStatus }) => mediaStatus === 7).length,
    pendingMediaCount: waits.points(site, caller), pendingChangeRecordCount: waits.changes(site, caller),
    boxDoneSum: boxes.filter(({ status }) => status === 4).length, boxAllSum: boxes.length, pendingBoxCount: waits.boxes(site, caller)
  }
}

function stepOf(site: Site, caller: Caller): string {
  const does = supervises(caller) ? '审核' : '施工'
  const steps = [[waits.points(site, caller), `处媒体待${does}`], [waits.boxes(site, caller), `个配电箱待${does}`], [waits.changes(site, caller), '份变更单待审核']] as const
  return steps.filter(([count]) => count).map(([count, text]) => `${count}${text}`).join('，')
}

/* ---- permitted tasks ---- */

function tasksOf({ project: { projectType } }: Site, caller: Caller): (string | null)[] {
  const judges = supervises(caller)
  const task = (bizType: number, buttonDesc: string, optFlag = true): TaskGroup => ({ bizType, optFlag, opt: [{ buttonDesc }] })
  const upload: TaskGroup = { bizType: 0, optFlag: true, opt: [{ buttonDesc: '上传施工方案', attrType: 1 }, { buttonDesc: '上传竣工资料', attrType: 2 }] }
  // The spread reuses the bizType and optFlag of task, then replaces opt so that the button can
  // carry a pageName.
  const media = [task(6, judges ? '媒体施工审核' : '媒体施工'), { ...task(1, '点位逐个查看'), opt: [{ buttonDesc: '点位逐个查看', pageName: 'createMediaFlow_mediaDetail' }] }]
  const boxes = judges ? [task(7, '配电箱审核')] : [task(2, '配电箱配置'), task(7, '配电箱施工')]
  // Types 1 to 4 get the media tasks, type 5 the box tasks, and type 6 neither. Each group is
  // turned into a JSON string of its own, so the result is an array of strings and not one JSON
  // document.
  return [
    ...(judges ? [] : [upload]), ...(projectType < 5 ? media : projectType === 5 ? boxes : []),
    judges ? task(5, '工程变更单审核', false) : task(4, '工程变更单'), task(3, '监理日志', judges)
  ].map(group => JSON.stringify(group))
}

/**
 * Keyed by the attrType of an upload. Type 1 with the name a.pdf is listed as “施工方案（a.pdf）”; a
 * type without an entry falls back to “其他资料”.
 */
const attachmentTypes: Record<string, string> = { 1: '施工方案', 2: '竣工资料' }

export function projectRoutes(sites: Site[], find: Find, backEnd: BackEnd): Route[] {
  // Filtering comes before paging, so pages are cut from the matching rows. The keywords are
  // compared with both the project name and its station names.
  const search = (rows: Project[], { keywords, queryTime, offset, ...paging }: Sent<ProjectQuery>) => paged(
    rows.filter(row => row.createTime! >= periodStart(queryTime, offset) && matches(keywords, row.projectName, row.stationsName)), paging
  )
  // Used for the reminder count as well as the reminder list. The project is copied before
  // operationDesc is added, because that text depends on the caller and must not stick to the
  // shared project.
  const toDo = (caller: Caller) => sites.flatMap(site => {
    const operationDesc = stepOf(site, caller)
    return operationDesc ? [{ ...site.project, operationDesc }] : []
  })

  return [
    get('/project/common/getUserInfo', (_, caller): Colleague & { permissions: string[] } =>
      ({ ...caller.user, permissions: caller.permissions, deptName: caller.user.dept?.deptName, customerFlag: supervises(caller) ? 1 : 2 })),
    post('/project/phaseOperation/getReminderCount', (_, caller) => toDo(caller).length),
    post<ProjectQuery>('/project/phaseOperation/reminderQueryPageList', (query, caller) => search(toDo(caller), query)),
    post<ProjectQuery>('/project/info/queryPageList', query => search(sites.map(({ project }) => project), query)),
    post<{ standardLibName: string; pageNum: number; pageSize: number }>('/project/standardLibrary/queryPageList', ({ standardLibName, ...paging }) =>
      paged(standards.filter(name => matches(standardLibName, name)).map(name => ({ standardLibName: name, attUrl: backEnd.sampleDocument(name) })), paging)),

    post<OfProject>('/project/media/getProjectRelatedCount', (sent, caller) => figuresOf(find(sent), caller)),
    post<OfProject>('/project/info/getExtInfo', (sent, caller) => tasksOf(find(sent), caller)),
    get<OfProject>('/project/info/getStationSelectionByProjectId', sent => find(sent).stations),
    post<OfProject>('/project/attachments/queryAttachmentList', sent => find(sent).documents),
    post<OfProject & { attrName: string; attrUrl: string; attrType: Id }>('/project/attachments/upload', ({ attrName, attrUrl, attrType, ...sent }) =>
      void find(sent).documents.push({ attTypeDesc: `${attachmentTypes[attrType!] ?? '其他资料'}（${attrName}）`, attUrl: attrUrl! }))
  ]
}
