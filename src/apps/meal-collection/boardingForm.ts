import { time } from '@/common/utils/dates'
import type { Checks } from '@/composables/checks'
import { readTrainCode } from '@/utils/trainCode'
import type { UserInfo } from '@/utils/user'
import { isColleagues, type BoardingRecord, type CateringRoute } from './boarding'

/** Puts the user's name on a form, and the user's section and team where none has been chosen. */
export const withUser = (form: BoardingRecord, user: UserInfo | null): BoardingRecord =>
  ({ ...form, name: user?.userName ?? '', segment: form.segment || user?.dept?.parentName, team: form.team || user?.dept?.deptName })

/** The user's record as it is, else what is known of the user. A colleague's record fills no form: nobody boards in another name. */
export const formFor = (user: UserInfo | null, record: BoardingRecord | null): BoardingRecord =>
  record && !isColleagues(record, user) ? { ...record } : withUser({ name: '', transportTrainDate: time.getCurrentDate() }, user)

/** Another train set: its route fills the form, and what the route leaves out stays. The train has to be chosen anew. */
export const onRoute = (form: BoardingRecord, bottomNo: string, route: CateringRoute): BoardingRecord =>
  ({ ...form, bottomNo, transportTrainNo: undefined, transportTrainDate: undefined, ...route })

/** The route's trains with the day on which each starts. One that is named twice counts with its last day. */
export const startsOf = ({ trainInfoList }: CateringRoute): Map<string, string> =>
  new Map((trainInfoList ?? []).map(({ transportTrainNo, transportTrainDate }) => [transportTrainNo, transportTrainDate]))

/** The train set of a bar counter's code; other codes name none. */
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
