/**
 * Advertising media on trains: posting and removal, replacement material, and reports to the business department.
 * Each job is submitted with its photos and moves to the records. The sample user is posting-train (罗振东).
 */
import type { WorkQuery } from '@/apps/train-media-posting/endpoints'
import type { Attachment, Kind, Work } from '@/apps/train-media-posting/works'
import { employee } from '../../railway/people'
import { trainSets } from '../../railway/trainSets'
import { daysInto, demand, get, inTurn, matches, numbering, paged, post, refuse, same, type BackEnd, type Id, type Service } from '../../framework'

/**
 * A job with its age in days. `list` compares the age with the time range of the query; moving a
 * job on leaves it unchanged.
 */
type Sample = Work & { daysAgo: number }

const media = [['桌板贴', '03'], ['头枕片', '01'], ['车厢展示框（含端门两侧及大件行李处）', '05车至08车'], ['行李架侧贴', null]] as const
const motifs = ['临江特产年货节', '望海湾夏日海岛游', '“文明出行 温暖回家”公益主题画面（春运特别版）', null]
const reasons = ['画面破损', '数量不足', '尺寸与现车不符，需重新制作']

/** The states of each kind of job, in order. The last one means done. */
const states: Record<Kind, Partial<Work>[]> = {
  1: [{ isFinish: 0, operationFinishFlag: 0, operationFinishFlagDesc: '待作业' }, { isFinish: 1, operationFinishFlag: 0, operationFinishFlagDesc: '待作业' }, { isFinish: 1, operationFinishFlag: 1, operationFinishFlagDesc: '已完成' }],
  2: [{ operationFinishFlag: 1, operationFinishFlagDesc: '待补料' }, { operationFinishFlag: 2, operationFinishFlagDesc: '已补料' }],
  3: [{ operationStatus: 0, operationStatusDesc: '待阅' }, { operationStatus: 1, operationStatusDesc: '待反馈' }, { operationStatus: 2, operationStatusDesc: '已反馈' }]
}

/**
 * Builds `open` unfinished jobs followed by 13 done ones. Ids start at kind * 1000, so with the
 * counts used below they run from 1000 to 1026, 2000 to 2017 and 3000 to 3016, without overlap
 * between kinds.
 */
function sampleWork(backEnd: BackEnd, kind: Kind, open: number): Sample[] {
  const photo = (id: number): Attachment => ({ id, attachmentType: 2, attachmentUrl: backEnd.samplePicture(`座椅${id}`), attachmentName: `${id}.jpg` })
  const steps = states[kind]
  return Array.from({ length: open + 13 }, (_, index): Sample => {
    const { bottomNo, model, depot } = inTurn(trainSets, index * 3 + kind)
    const [mediaType, carriageNo] = inTurn(media, index)
    const adsContent = inTurn(motifs, index)
    const id = kind * 1000 + index
    const isDone = index >= open
    const planTicketNo = `LCSK2026${String(4100 + id)}`
    // Done jobs take the last state and ages 0 to 12. Open ones are spread over the earlier
    // states, three to a day, so 14 of them have ages 0 to 4. The state fields come straight from
    // the table because `placeOf` later recognises a state by their exact values.
    const work: Sample = {
      id, planTicketNo, planType: index % 3 === 2 ? 2 : 1, trainTypeNum: model, srcDeptName: depot, trainNum: bottomNo, mediaType, adsContent,
      remark: index % 4 ? '' : '请在当日入库后、出库前完成，作业时注意保护座椅面料', daysAgo: isDone ? index - open : Math.floor(index / 3),
      ...(isDone ? steps.at(-1)! : inTurn(steps.slice(0, -1), index))
    }
    const urls = index % 5 === 3 ? [] : [`${mediaType}画面`, `${mediaType}效果`].map(backEnd.samplePicture)
    if (kind === 1) {
      return {
        ...work, carriageNo, urls, pubTypeId: 11, deployDiagramList: index % 4 === 3 ? [] : [{ attachmentUrl: backEnd.samplePicture('座椅安装位置示意') }],
        operationAttachUrl: isDone ? photo(id).attachmentUrl : null
      }
    }
    // Open reports get an empty feedback list, not a missing one, because the photo routes push to
    // it and read its length without a check.
    if (kind === 3) return { ...work, urls, manageTicketNo: `JYFK2026${String(700 + index)}`, manageFeedbackAttList: isDone ? [photo(id), photo(id + 500)] : [] }
    const name = `${mediaType}补料单.pdf`
    // One list holds both the PDF (type 1) and the work photos (type 2), so code that needs a
    // photo has to look at the type.
    return {
      ...work, carriageNo, ticketNo: `BL2026${String(300 + index)}`, parentWorkOrderNo: `SXK2026${String(8200 + index)}`, parentWorkOrderId: 90_000 + index,
      cplCount: 12 + index, cplReason: inTurn(reasons, index), cplRemark: '',
      trainAdsCplAttList: [
        ...(index % 5 === 4 ? [] : [{ id: id + 10_000, attachmentType: 1, attachmentUrl: backEnd.sampleDocument(`${mediaType}补料单`), attachmentName: name }]),
        ...(isDone ? [photo(id)] : [])
      ]
    }
  })
}

/**
 * Each range gives the greatest age in days that it admits. These are functions so that `list`
 * asks for the limit at each query, not once when the module loads.
 */
const firstDays: Record<string, () => number> = { 近六月: () => 183, 本月: daysInto.month, 本周: daysInto.week, 本日: daysInto.day }

const service: Service = {
  users: [{ token: 'posting-train', role: '列车媒体作业员', does: '上下刊、补料、经营部反馈', user: employee('罗振东', '媒体作业员', '列车媒体组', '车站传媒公司'), permissions: [] }],
  path: '/railway-media-query/train',
  routes(backEnd) {
    // The jobs live in this closure and the handlers change them in place, so each call of
    // `routes` starts from fresh samples.
    const all = { 1: sampleWork(backEnd, 1, 14), 2: sampleWork(backEnd, 2, 5), 3: sampleWork(backEnd, 3, 4) }
    // The base lies well above the sample attachment ids, which reach 12017, since uploads join
    // the same lists and are deleted by id.
    const nextId = numbering(70_000)
    // Searches one kind only, so the id of a report is refused by the posting endpoints.
    const find = (kind: Kind, { id }: { id?: Id | null }) => all[kind].find(work => same(work.id, id)) ?? refuse('该工单不存在或已撤销')
    // Derives the state from the job's fields: the first table entry whose values are all strictly
    // equal. A posting with isFinish 1 and operationFinishFlag 0 is at 1. Without a match the
    // result is -1, which `isDone` takes as not done.
    const placeOf = (kind: Kind, work: Work) => states[kind].findIndex(state => Object.entries(state).every(([name, value]) => work[name as keyof Work] === value))
    const isDone = (kind: Kind, work: Work) => placeOf(kind, work) === states[kind].length - 1

    /** Moves a job on to its next state, or refuses if it isn't in state `from`. */
    function moveOn(kind: Kind, work: Work, from: number, otherwise: string) {
      // `from` needs a successor in the table, so it must not be the last index. Since a move
      // changes the state, repeating the same request ends here with `otherwise`.
      if (placeOf(kind, work) !== from) refuse(otherwise)
      Object.assign(work, states[kind][from + 1])
    }
    // Counts open jobs of any age and ignores the request, so it can exceed the total of a list
    // with a short time range.
    const count = (kind: Kind) => () => all[kind].filter(work => !isDone(kind, work)).length
    // Builds the list handler of one kind. `wantsDone` reads the flag that this kind uses, since
    // the values differ: operationFinishFlag 1 means done for a posting but still open for a
    // replacement.
    const list = (kind: Kind, wantsDone: (query: Partial<Record<keyof WorkQuery, unknown>>) => boolean) => ({ queryTime, keywords, ...query }: { [Name in keyof WorkQuery]?: WorkQuery[Name] | null }) => {
      // A missing or unknown range is refused, not treated as unlimited. The limit itself is
      // included: with 183, a job 183 days old is still listed.
      const days = (firstDays[queryTime ?? ''] ?? refuse('时间范围不正确'))()
      return paged(all[kind].filter(work => isDone(kind, work) === wantsDone(query) && work.daysAgo <= days
        && matches(keywords, work.planTicketNo, work.parentWorkOrderNo, work.trainNum, work.mediaType, work.adsContent)), query)
    }
    const detail = (kind: Kind) => (sent: { id?: Id | null }) => find(kind, sent)

    return [
      post('/plan/msgCount', count(1)),
      post<WorkQuery>('/plan/queryPageList', list(1, ({ operationFinishFlag }) => same(operationFinishFlag, 1))),
      get<{ id: Id }>('/plan/detail', detail(1)),
      post<{ id: Id }>('/plan/deployAccept', sent => moveOn(1, find(1, sent), 0, '该工单已阅')),
      post<{ id: Id; operationAttachUrl: string }>('/plan/updateSiteOperator', ({ operationAttachUrl, ...sent }) => {
        const work = find(1, sent)
        // The photo is checked before the state, so a request without one gets this message even
        // for a finished job. The URL is stored only after `moveOn` has accepted the job, so a
        // refused repeat can't overwrite the photo handed in before.
        demand(operationAttachUrl, '请上传作业完成图片')
        moveOn(1, work, 1, '该工单未阅或已提交')
        Object.assign(work, { operationAttachUrl })
      }),

      post('/clp/msgCount', count(2)),
      post<WorkQuery>('/clp/queryPageList', list(2, ({ operationFinishFlag }) => same(operationFinishFlag, 2))),
      get<{ id: Id }>('/clp/detail', detail(2)),
      post<{ id: Id; operationAttachUrl: string }>('/clp/uploadSiteOperator', ({ operationAttachUrl, ...sent }) => {
        const work = find(2, sent)
        if (isDone(2, work)) refuse('该补料单已提交')
        const id = nextId()
        // `demand` is evaluated before the push, so a missing URL leaves the list as it was. The
        // returned id is the `attId` that deleteSiteOperator expects.
        work.trainAdsCplAttList!.push({ id, attachmentType: 2, attachmentUrl: demand(operationAttachUrl, '图片地址为空') })
        return id
      }),
      post<{ id: Id; attId: Id }>('/clp/deleteSiteOperator', ({ attId, ...sent }) => drop(find(2, sent).trainAdsCplAttList!, attId)),
      post<{ id: Id }>('/clp/submit', sent => {
        const work = find(2, sent)
        // The PDF is in the same list, so testing its length would let an order through without
        // any photo.
        if (!work.trainAdsCplAttList!.some(({ attachmentType }) => attachmentType === 2)) refuse('请上传作业完成图片')
        moveOn(2, work, 0, '该补料单已提交')
      }),

      post('/plan/manage/msgCount', count(3)),
      post<WorkQuery>('/plan/manage/queryPageList', list(3, ({ trainManageCheckFlag }) => same(trainManageCheckFlag, 1))),
      post<{ id: Id }>('/plan/manage/detail', detail(3)),
      post<{ id: Id }>('/plan/manage/accept', sent => moveOn(3, find(3, sent), 0, '该工单已阅')),
      post<{ mediaId: Id; attachmentUrl: string; attachmentName: string }>('/media/att/add', ({ mediaId, attachmentUrl, attachmentName }) => {
        // `mediaId` is the id of the report that gets the photo.
        const photos = find(3, { id: mediaId }).manageFeedbackAttList!
        // Tested before the push, so a report with two photos still takes a third. The answer has
        // no photo id; the client finds it in the detail.
        if (photos.length >= 3) refuse('最多上传3张反馈图片')
        photos.push({ id: nextId(), attachmentUrl: demand(attachmentUrl, '图片地址为空'), attachmentName: attachmentName ?? '' })
        return { attachmentUrl }
      }),
      post<{ id: Id }>('/media/att/delete', ({ id }) => {
        // The request names only the photo, so the lists of all reports are searched. Without a
        // match, `drop` gets an empty list and refuses.
        const photos = all[3].map(work => work.manageFeedbackAttList!).find(list => list.some(photo => same(photo.id, id)))
        drop(photos ?? [], id)
      }),
      post<{ id: Id }>('/plan/manage/submit', sent => {
        const work = find(3, sent)
        if (!work.manageFeedbackAttList!.length) refuse('请上传经营部反馈图片')
        // Photos alone aren't enough: a report still in state 0 has to be accepted first.
        moveOn(3, work, 1, '该工单未阅或已反馈')
      })
    ]
  }
}

/**
 * Removes a photo from the job's own array, in place. The test for a negative index is essential,
 * since `splice(-1, 1)` would remove the last photo.
 */
function drop(photos: Attachment[], id: unknown): void {
  const index = photos.findIndex(photo => same(photo.id, id))
  if (index < 0) refuse('该图片不存在或已删除')
  photos.splice(index, 1)
}

export default service
