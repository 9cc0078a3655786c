/**
 * Pest treatments on trains: depots report them, and conductors confirm those on their trains.
 *
 * A report's status is 0 until it is confirmed (1) or cancelled (2).
 */
import type { Dictionary, ReportQuery, TrainSet, Waiting } from '@/apps/vector-control/endpoints'
import { PERMISSIONS } from '@/apps/vector-control/permissions'
import type { BulletReport, NormalReport, StoredReport, TrainType } from '@/apps/vector-control/reports'
import { person } from '../../railway/people'
import { barCode, seatCode } from '../../railway/trainCodes'
import { dayText, demand, get, keepUpload, matchesFilter, momentText, numbering, post, refuse, same, type Caller, type Sent, type Service } from '../../framework'
import { dictionaries, fleetsOf, knownSets, sampleReports, unlistedSet } from './samples'

/**
 * A constant of its own because the name is also the key into libraries.
 */
const reporter = person('姚敏')
/**
 * Both conductors get the same rights, so what they see differs only through ownSets.
 */
const confirming = [PERMISSIONS.readUnconfirmed, PERMISSIONS.readConfirmed, PERMISSIONS.confirm]
/**
 * Keyed by user name. Someone without an entry, such as 孔令辉, gets an empty list of depots and not
 * an error.
 */
const libraries: Record<string, string[]> = { 姚敏: ['云州客车整备所', '临江动车所'] }
/**
 * Also keyed by user name. An entry limits the bullet train reports its conductor sees and makes
 * isBind true in the count of waiting reports.
 */
const ownSets: Record<string, string> = { 孙丽娜: 'CRH380A-2641' }

/**
 * Normal and bullet train reports have separate endpoints but share one array and the same
 * handlers, told apart by trainType. A new report enters through commit, is read by the counts and
 * queries, and leaves status 0 through confirm or cancel.
 */
const service: Service = {
  users: [
    { token: 'vector-reporter', role: '整备所库管员', does: '上报普速、动车消灭作业，查看和取消上报', user: reporter, permissions: [PERMISSIONS.reportNormal, PERMISSIONS.reportBullet, PERMISSIONS.readReports, PERMISSIONS.cancel] },
    { token: 'vector-conductor', role: '列车长，已绑定CRH380A-2641', does: '确认普快和本车底的上报', user: person('孙丽娜'), permissions: confirming },
    { token: 'vector-relief', role: '列车长，未绑定车底', does: '扫码或按车底号查询后确认', user: person('陶思远'), permissions: confirming },
    { token: 'vector-newcomer', role: '新库管员，未关联配属库', does: '看看没有配属库时的样子', user: person('孔令辉'), permissions: [PERMISSIONS.reportBullet] },
    { token: 'vector-reader', role: '仅查看记录', does: '查看上报记录', user: person('马国强'), permissions: [PERMISSIONS.readReports] }
  ],
  codes: [
    barCode('CRH380A-2655'),
    seatCode('CRH2A-2088', '02', 1, 1),
    { ...barCode(unlistedSet), label: `吧台码 ${unlistedSet}（组数未登记）` },
    { label: '其他系统的二维码', text: 'https://ticket.example/8821' }
  ],
  path: '/vectorPrevent',
  // The reports and the number counter belong to one call of routes, and the handlers below share
  // them. A change made by one request is therefore seen by the next.
  routes(backEnd) {
    const reports = sampleReports(backEnd)
    const nextNumber = numbering(100)
    const at = (name: string) => `/eliminate-report-info/${name}`

    // Used for the counts of waiting reports. For type 0 isFor is true for everyone, so all
    // conductors get the same number. For type 1, 孙丽娜 gets only those on CRH380A-2641. isFor is
    // declared further down, which works because this runs only when a request arrives.
    const openReports = (trainType: TrainType, { user }: Caller) =>
      reports.filter(report => report.recordStatus === 0 && report.trainType === trainType && isFor(user.userName, report))
    /** Reports on normal-speed trains are for every conductor. A conductor with their own train set sees only its reports. */
    const isFor = (userName: string, { trainType, underCar }: StoredReport) => trainType === 0 || matchesFilter(ownSets[userName], underCar)
    // Guards both confirm and cancel, so a report leaves status 0 once and cannot go from
    // confirmed to cancelled or back. It relies on refuse not returning: otherwise an unknown id
    // would reach the status check without a report.
    const openReport = (id: unknown) => {
      const report = reports.find(({ orderId }) => same(orderId, id)) ?? refuse('上报记录不存在')
      if (report.recordStatus !== 0) refuse(report.recordStatus === 1 ? '该记录已确认，不能重复操作' : '该记录已取消，不能重复操作')
      return report
    }

    const commit = (sent: Sent<NormalReport | BulletReport>) => {
      demand(sent.operationTime, '作业时间不能为空')
      // Compares text, which works because year, month and day are written in that order:
      // 2025-03-09 is greater than 2025-03-08. The value must be a date alone, since today's date
      // followed by a time would also compare as later.
      if (sent.operationTime! > dayText()) refuse('作业时间不能晚于今天')
      // Goes to the front so that the newest report comes first. The number, status and creation
      // time follow the spread, so they replace any values the client sent for them. On 2025-03-08
      // the number starts with BMFZ20250308.
      reports.unshift({
        ...(sent as NormalReport | BulletReport), orderId: `BMFZ${dayText().replaceAll('-', '')}${nextNumber()}`, recordStatus: 0, createTime: momentText()
      })
    }
    // Does not go through openReport, so confirmed and cancelled reports can still be opened.
    const detail = ({ orderId }: Sent<{ orderId: string }>) => reports.find(report => same(report.orderId, orderId)) ?? refuse('上报记录不存在')
    // The field is called orderIds, but its value is looked up as a single id. openReport runs
    // before anything is assigned, so a refused request changes nothing. The stored report is
    // changed in place, and void keeps it out of the answer.
    const confirm = ({ orderIds }: Sent<{ orderIds: string }>) => void Object.assign(openReport(orderIds), { recordStatus: 1, updateTime: momentText() })
    // Reads orderId, unlike confirm. The report stays in the array with status 2, so queries can
    // still find it.
    const cancel = ({ orderId }: Sent<{ orderId: string }>) => void Object.assign(openReport(orderId), { recordStatus: 2, updateTime: momentText() })

    // The routes that change or list reports name a permission, while the details and counts do
    // not. The query for warehouse staff filters by status alone and so returns both train types,
    // whereas the one for conductors also applies isFor.
    return [
      post<object, TrainSet[]>('/highSpeedTrainTypes/sysDataList', () => knownSets),
      get<object, { libraryName: string }[]>('/library-principal-rel/queryLibraryInfoByPrincipalId', (_, { user }) => (libraries[user.userName] ?? []).map(libraryName => ({ libraryName }))),
      post<object, Dictionary[]>('/sys-dict-data/sysDictDatasAll', () => dictionaries),
      post<{ dictCode: string }, Dictionary[]>('/sys-dict-data/sysDictDataQueryInfos', ({ dictCode }) => fleetsOf(dictCode)),
      post('/minio/upload', keepUpload(backEnd)),

      post(at('normalEliminateReportInfoCommit'), PERMISSIONS.reportNormal, commit),
      post(at('eliminateReportInfoCommit'), PERMISSIONS.reportBullet, commit),
      get(at('queryNormalEliminateReportInfoDetail'), detail),
      get(at('queryEliminateReportInfoDetail'), detail),
      post(at('normalEliminateReportInfoConfirm'), PERMISSIONS.confirm, confirm),
      post(at('eliminateReportInfoConfirm'), PERMISSIONS.confirm, confirm),
      post(at('normalEliminateReportInfoCancel'), PERMISSIONS.cancel, cancel),
      post(at('eliminateReportInfoCancel'), PERMISSIONS.cancel, cancel),

      get<object, Waiting>(at('obtainNormalBindUnconfirmedOrderCount'), (_, caller) => ({ num: openReports(0, caller).length })),
      get<object, Waiting>(at('obtainBindUnconfirmedOrderCount'), (_, caller) => ({ num: openReports(1, caller).length, isBind: caller.user.userName in ownSets })),
      get<{ recordStatus: string }, StoredReport[]>(at('queryNormalEliminateReportInfoForWarehouseStaff'), PERMISSIONS.readReports, ({ recordStatus }) =>
        reports.filter(report => matchesFilter(recordStatus, report.recordStatus))),
      post<ReportQuery, StoredReport[]>(at('queryNormalEliminateReportInfoForTrainConductor'), [PERMISSIONS.readUnconfirmed, PERMISSIONS.readConfirmed], (query, { user }) =>
        reports.filter(report => matchesFilter(query.recordStatus, report.recordStatus) && matchesFilter(query.trainType, report.trainType)
          && matchesFilter(query.underCar, report.underCar) && isFor(user.userName, report)))
    ]
  }
}

export default service
