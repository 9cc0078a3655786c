import { time } from '@/common/utils/dates'
import type { Checks } from '@/composables/checks'
import { readTrainCode } from '@/utils/trainCode'
import type { UserInfo } from '@/utils/user'
import { isOfColleague, type BoardingRecord, type CateringRoute } from './boarding'

/** The form as it opens: with the user's own record, or else with the user's data. A colleague's record is ignored. */
export const formFor = (user: UserInfo, record: BoardingRecord | null): BoardingRecord =>
  record && !isOfColleague(record, user)
    ? { ...record }
    : { name: user.userName ?? '', segment: user.dept?.parentName, team: user.dept?.deptName, transportTrainDate: time.getCurrentDate() }

/** Fills in the route of another train set. Fields that the route lacks stay, but the train must be chosen again. */
export const withRoute = (form: BoardingRecord, bottomNo: string, route: CateringRoute): BoardingRecord =>
  ({ ...form, bottomNo, transportTrainNo: undefined, transportTrainDate: undefined, ...route })

/** The route's trains with their start days. If a train is listed twice, its last day counts. */
export const startsOf = ({ trainInfoList }: CateringRoute): Map<string, string> =>
  new Map((trainInfoList ?? []).map(({ transportTrainNo, transportTrainDate }) => [transportTrainNo, transportTrainDate]))

/** The train set in the code of a bar counter. Other codes contain none. */
export const bottomNoIn = (text: string): string | undefined =>
  readTrainCode(text.split('?').slice(0, 2).join('?')).bottomNo?.split('=')[0]

export const boardingChecks = (form: BoardingRecord): Checks => [
  [form.name, '请输入姓名', '姓名'],
  [form.positionId, '请选择角色', '角色'],
  [form.segment, '请输入站段', '客运段'],
  [form.team, '请输入车队', '车队'],
  [form.bottomNo, '请输入车底号', '车底号'],
  [form.foremanName, '请输入领班姓名', 'Corvane领班'],
  [form.routingDate, '请输入交路日期', 'Corvane始发交路日期'],
  [form.routingNo, '请输入交路号', 'Corvane始发交路号'],
  [form.transportTrainNo, '请输入客运车次', '车次'],
  [form.transportTrainDate, '请选择客运始发日期', '始发日期']
]
