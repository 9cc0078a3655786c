/**
 * Train crews: their sign-ins, shifts, attendance, bonuses, absences and payslips.
 *
 * Routings are found by the bar counter's code or by text; "R99" is refused. A crew's sign-in is stored for its day,
 * and each of its members finds it. Attendance of this month and the last one is unconfirmed, the month before is
 * confirmed, and older months have none to confirm. A month's payslip is signed once.
 */
import type { TeamSignForm } from '@/apps/crew-attendance/signIn'
import { barCode, seatCode } from '../../railway/trainCodes'
import { trainSets } from '../../railway/trainSets'
import { dayText, demand, get, keepUpload, matches, post, refuse, same, type SampleUser, type Service } from '../../framework'
import { absencesOf, attendanceOf, bonusesOf, furtherFields, furtherLabels, shiftsBetween } from './months'
import { payPage } from './payslips'
import { colleagues, leader, memberCode, newcomer, posts, unregistered, conductor } from './people'

/**
 * Gives permission keys such as assistant:hrsign:qrcode. The conductor is the one user here who
 * gets them; the others are created with the default empty list.
 */
const keys = ['qrcode', 'teamsign', 'checkInInquiry', 'schedule', 'attendance', 'bonus'].map(key => `assistant:hrsign:${key}`)
/**
 * Puts the same user record and permissions both at the top level and into launch, so the two
 * can't drift apart when a sample user is changed.
 */
const user = (token: string, role: string, does: string, user: SampleUser['user'], miniApps: string[], permissions: string[] = []): SampleUser =>
  ({ token, role, does, miniApps, user, permissions, launch: { user, permissions } })

/** The month this many months ago, as "2024-05". */
const monthsAgo = (months: number) => dayText(new Date(new Date().getFullYear(), new Date().getMonth() - months, 1)).slice(0, 7)

/** This train set's bar counter code leads to no routing. */
const setWithoutRouting = 'CRH5A-5041'

const service: Service = {
  users: [
    user('crew-conductor', '列车长', '扫码为班组签到，查看排班，确认考勤，签收工资', conductor, ['crew-attendance', 'leave-overview', 'pay-slips'], keys),
    user('crew-leader', '领班', '按岗位使用全部功能', leader, ['crew-attendance', 'leave-overview', 'pay-slips']),
    user('crew-newcomer', '餐饮新员工', '出示签到码，查看排班、考勤和奖金', newcomer, ['crew-attendance']),
    user('crew-unregistered', '无工号', '看看没有工号时的提示', unregistered, ['crew-attendance'])
  ],
  codes: [
    barCode('CRH380A-2641'),
    { ...barCode(setWithoutRouting), label: `吧台码 ${setWithoutRouting}（无交路）` },
    seatCode('CRH380A-2641', '03', 12, 2),
    ...colleagues.map(person => ({ label: `${person.userName}的签到码`, text: () => memberCode(person) })),
    { label: '昨天的签到码', text: () => memberCode(newcomer, 1) }
  ],
  path: '/hr-manager',
  // Sign-ins, confirmations and signatures live in the closure of this call, so a new call starts
  // with none of them, and the handlers returned by one call share them.
  routes(backEnd) {
    const signIns: { day: string; form: TeamSignForm }[] = []
    const confirmed = new Set<string>()
    const signed = new Set<string>()
    // Answers null for nothing to confirm, '0' for open and '1' for confirmed. In May 2024,
    // 2024-03 gives '1', 2024-04 and 2024-05 give '0' until they are confirmed, and 2024-02 gives
    // null, as does a missing number. The confirmed set is asked first, because the last two
    // months would otherwise stay '0' for good.
    const statusOf = (month: string, number: unknown) => {
      if (!number) return null
      if (confirmed.has(`${month} ${number}`) || month === monthsAgo(2)) return '1'
      return month === monthsAgo(0) || month === monthsAgo(1) ? '0' : null
    }

    return [
      post('/staffSign/crewTypePostNameQuery', () => posts.map(postName => ({ postName }))),
      post<{ pqCode: string }>('/staffSign/obtainRouting', ({ pqCode }) => {
        const code = backEnd.trainCodes.find(pqCode) ?? refuse('二维码不存在，请核对后重试')
        // Checked before the train set is looked up, so a seat code is refused even if it belongs
        // to a set that has a routing.
        if (code.type !== 'BAR') refuse('请扫描吧台码，座椅码无法获取交路')
        const set = trainSets.find(({ bottomNo }) => bottomNo === code.place?.bottomNo)
        // An unknown train set and the one without a routing both answer an empty list instead of
        // a refusal, so a bar code with no routing stays distinct from a bad code.
        return { routings: set && set.bottomNo !== setWithoutRouting ? [`${set.routingNo} ${set.firstTrain} ${set.home}—${set.away}`] : [], startDate: dayText() }
      }),
      get<{ routing: string }>('/staffSign/obtainRoutingByERP', ({ routing }) => {
        if (routing === 'R99') refuse('交路R99已停用，请联系调度')
        // Builds the same text as the scan above and leaves out the same train set, so a routing
        // looks alike however it was found.
        const texts = trainSets.filter(({ bottomNo }) => bottomNo !== setWithoutRouting).map(({ routingNo, firstTrain, home, away }) => `${routingNo} ${firstTrain} ${home}—${away}`)
        return { routings: texts.filter(text => matches(routing, text)), startDate: dayText() }
      }),
      post('/minio/upload', keepUpload(backEnd)),
      post<TeamSignForm>('/staffSign/saveSignInfo', ({ staffSignBaseVo, staffSignDetailVos }) => {
        const { routing, startDate } = demand(staffSignBaseVo, '签到信息不完整')
        const members = demand(staffSignDetailVos, '签到信息不完整')
        const day = dayText()
        // A duplicate has the same sign-in day, routing and start date. The same routing with
        // another start date is accepted on the same day.
        if (signIns.some(({ day: of, form }) => of === day && form.staffSignBaseVo.routing === routing && form.staffSignBaseVo.startDate === startDate)) refuse('该交路今日已签到，请勿重复提交')
        signIns.push({ day, form: { staffSignBaseVo: staffSignBaseVo!, staffSignDetailVos: members } })
      }),
      post<{ startDate: string }>('/staffSign/querySignInfo', ({ startDate }, { user }) => {
        // The date asked for is compared with the day the sign-in was stored, not with the form's
        // own startDate. If a person is a member of several sign-ins that day, the latest one
        // wins, since new ones are pushed to the end.
        const found = signIns.filter(({ day, form }) => day === startDate && form.staffSignDetailVos.some(({ userId }) => same(userId, user.userId))).at(-1)
        return found && { staffSignInfo: found.form.staffSignBaseVo, staffSignDetailedInfos: found.form.staffSignDetailVos }
      }),

      post<{ userAccount: string; recordsMonth: string }>('/achievements/crewBonusQuery', ({ userAccount, recordsMonth }) =>
        JSON.stringify(userAccount ? bonusesOf(demand(recordsMonth, '请选择月份')) : [])),
      get('/wSAttendanceType/queryExtraField', () => JSON.stringify(furtherFields)),
      get('/wSAttendanceType/showDictType', () => JSON.stringify(furtherLabels)),
      post<{ ygbm: string; date: string }>('/wSAttendanceType/queryMonthData', ({ ygbm, date }) =>
        JSON.stringify(attendanceOf(demand(date, '请选择月份').replace(/(?=..$)/, '-'), ygbm))),
      post<{ month: string; number: string }>('/wSAttendanceType/queryStatus', ({ month, number }) => statusOf(month ?? '', number)),
      post<{ month: string; number: string }>('/wSAttendanceType/updateStatus', ({ month, number }) => {
        // Only '0' can be confirmed, so a second confirmation, an older month and a missing number
        // are all refused here.
        if (statusOf(month ?? '', number) !== '0') refuse('该月考勤无需确认或已确认')
        confirmed.add(`${month} ${number}`)
      }),
      post<{ startDate: string; endDate: string }>('/crewScheduling/querySchedule', ({ startDate, endDate }) =>
        shiftsBetween(demand(startDate, '请选择日期'), demand(endDate, '请选择日期'))),

      post<{ month: string }>('/wSAttendanceType/queryAttendanceData', ({ month }) => absencesOf(demand(month, '请选择月份'))),

      post<{ periodParam: string; basePeriod: string }>('/payslipSign/userPayQuery', ({ periodParam }) =>
        Buffer.from(JSON.stringify(payPage(periodParam ?? ''))).toString('base64')),
      post<{ staffNumber: string; signMonth: string }>('/payslipSign/personPayslipSign', ({ staffNumber, signMonth }) => {
        // One signature per employee and month; both parts are demanded, so no key with a gap is
        // stored.
        const slip = `${demand(staffNumber, '员工编号不能为空')} ${demand(signMonth, '请选择月份')}`
        if (signed.has(slip)) refuse('已签收')
        signed.add(slip)
        // Writes the whole reply itself so that returnMsg can name the month.
        return Response.json({ success: true, returnCode: '200', returnMsg: `${signMonth}工资签收成功`, data: null })
      })
    ]
  }
}

export default service
