/*
 * Builds the feedback records that the service starts with, from tables whose days are relative to
 * today. Each block of a table names a train set, a day, a source and a start time;
 * `sampleRecords` finds the matching task and fills out every entry with an id, times and
 * pictures. The tasks are only read: their statuses are not recalculated here, but first when
 * `settle` runs for them.
 */
import { daysFromNow, dayText, momentText, type BackEnd } from '../../../framework'
import type { Task } from '../tasks/task'
import { itemsOf } from './checkItems'
import type { FeedbackRecord, ProblemStatus, Source } from './record'

/**
 * A short form of a record. An entry that leaves out its status counts as finished, and one
 * without pictures or answers gets empty lists.
 */
interface Sample {
  carriageNo: number | string
  /**
   * Compared literally with the items of project type 1. A name that is not among them, even
   * through a small difference in spelling, puts the record in type 2.
   */
  item: string
  desc: string
  /**
   * Written by hand and not checked against the answers. In these tables, entries awaiting a
   * recheck have at least one answer, and those in '待整改' have none.
   */
  status?: ProblemStatus
  /**
   * How many pictures to generate, not the pictures themselves.
   */
  pictures?: number
  deduction?: string
  /** The team's answers, oldest first. */
  answers?: string[]
}

/**
 * A block of records for one task. Several blocks may belong to the same task, as when the depot
 * and the passenger section both found problems on one day.
 */
interface TaskRecords {
  emuId: string
  /**
   * Days from today: 0 is today, -1 yesterday. Together with `emuId` it must match a sample task.
   */
  day: number
  source: Source
  /** The time of the first entry; the others follow it. */
  from: string
  /**
   * In order of time, because each entry is dated three minutes after the one before.
   */
  records: Sample[]
}

/** One train set has enough records for a second page of every list. */
const inspection: Sample[] = [
  { carriageNo: 1, item: '车厢地面清洁', desc: '1车前部通道有拖把水渍，需重新拖干。', status: '待整改', pictures: 2 },
  { carriageNo: 1, item: '座椅网兜清洁', desc: '03F、05A网兜内有瓜子壳。', status: '待质检员检查', pictures: 1, answers: ['已逐排清理1车全部网兜，并复核03F、05A。'] },
  { carriageNo: 2, item: '头枕片更换', desc: '08C头枕片有口红印。', status: '待质检员检查', pictures: 1, answers: ['头枕片已更换。'] },
  { carriageNo: 2, item: '洗手台面及镜面擦拭', desc: '镜面有水痕，台面边缘有皂垢。', status: '待质检员检查', answers: ['镜面、台面已重新擦拭。'] },
  { carriageNo: 3, item: '便器内外壁清洁', desc: '便器内壁有尿垢，异味明显，请使用除垢剂浸泡后再刷洗，并检查地漏是否通畅。', status: '待整改', pictures: 3 },
  { carriageNo: 4, item: '垃圾袋更换', desc: '后部垃圾箱未套袋。', status: '待整改' },
  { carriageNo: 4, item: '小桌板正反面擦拭', desc: '10D小桌板背面有胶印。', status: '待质检员检查', pictures: 1, answers: ['已用除胶剂处理。', '第一次处理后仍有残留，已再次除胶并擦净。'] },
  { carriageNo: 5, item: '吧台台面清洁', desc: '吧台角落有咖啡渍。', status: '已完成', pictures: 1, answers: ['已清洁。'] },
  { carriageNo: 5, item: '车窗玻璃及窗台擦拭', desc: '餐车两侧车窗有油雾。', status: '待整改', pictures: 1 },
  { carriageNo: 6, item: '电茶炉及接水盘清洁', desc: '接水盘有茶渍。', status: '待整改', pictures: 1 },
  { carriageNo: 6, item: '扶手擦拭', desc: '06排至10排扶手有手印。', status: '待质检员检查', answers: ['已擦拭。'] },
  { carriageNo: 7, item: '行李架擦拭', desc: '', status: '已完成' },
  { carriageNo: 7, item: '地毯吸尘', desc: '07C座椅下方有碎屑。', status: '待整改', pictures: 1 },
  { carriageNo: 8, item: '座椅转向', desc: '最后两排座椅未转向。', status: '待质检员检查', answers: ['已转向。'] },
  { carriageNo: 8, item: '风挡连接处清洁', desc: '积尘较轻，现场已处理，无需返工。', status: '已完成' }
]

/**
 * With ten rows a page, these thirteen entries reach a second page. A finished entry without
 * answers, such as the window sill at 11A, stands for a problem that needed no rework.
 */
const passengerSection: Sample[] = [
  { carriageNo: 1, item: '座椅表面及缝隙清洁', desc: '商务座座椅缝隙有饼干碎屑。', status: '待客运段复检', pictures: 2, deduction: '-1', answers: ['已用吸尘器清理商务座全部座椅缝隙。'] },
  { carriageNo: 2, item: '卷纸补充', desc: '2车卫生间开车前无卷纸。', status: '已完成', deduction: '-0.5', answers: ['已补充卷纸4卷。'] },
  { carriageNo: 2, item: '车窗玻璃及窗台擦拭', desc: '11A窗台积尘。', status: '已完成', pictures: 1, deduction: '-0.5' },
  { carriageNo: 3, item: '卫生间地面清洁', desc: '地面积水，旅客反映湿滑。', status: '待整改', pictures: 2, deduction: '-1.5' },
  { carriageNo: 3, item: '洗手液补充', desc: '洗手液已用完。', status: '已完成', deduction: '-0.5', answers: ['已补满。'] },
  {
    carriageNo: 4, item: '电源插座周边及座椅下方踏板夹缝清洁（含商务座可躺座椅滑轨）',
    desc: '06D至09F座椅下方踏板夹缝内有纸屑、果皮和积尘，第二次出现同类问题，请班组对整节车厢重新清理，并在反馈中附上整改前后对比照片。',
    status: '待客运段复检', pictures: 4, deduction: '-2',
    answers: ['已清理06D至09F。', '已对4车整节车厢座椅下方踏板夹缝重新清理并吸尘。']
  },
  { carriageNo: 5, item: '微波炉、冷藏柜外表面擦拭', desc: '微波炉门把手有油污。', status: '待整改', pictures: 1, deduction: '-0.5' },
  { carriageNo: 5, item: '垃圾桶内外壁清洁', desc: '桶身外壁有油污。', status: '待客运段复检', pictures: 1, deduction: '-0.5', answers: ['外壁已擦拭干净。'] },
  { carriageNo: 6, item: '服务指南、安全须知补充', desc: '6车缺安全须知5份。', status: '已完成', deduction: '-0.5', answers: ['已补齐。'] },
  { carriageNo: 6, item: '扶手擦拭', desc: '扶手有手印，已现场擦拭。', status: '已完成', deduction: '-0.5' },
  { carriageNo: 7, item: '便器内外壁清洁', desc: '便器内壁未刷洗。', status: '待整改', pictures: 1, deduction: '-2' },
  { carriageNo: 8, item: '地毯吸尘', desc: '通道地毯有碎屑。', status: '已完成', deduction: '-0.5', answers: ['已吸尘。'] },
  { carriageNo: 8, item: '座椅网兜清洁', desc: '14F网兜内有空水瓶。', status: '待客运段复检', deduction: '-0.5', answers: ['已清理。'] }
]

/**
 * The order matters: ids are given out from top to bottom, and the passenger section's list shows
 * the array reversed, so later blocks appear first.
 */
const sampleTasks: TaskRecords[] = [
  {
    emuId: 'CRH380A-2641', day: -4, source: 'passengerSection', from: '08:10',
    records: [{ carriageNo: 5, item: '吧台台面清洁', desc: '吧台有油渍。', status: '已完成', pictures: 1, deduction: '-1', answers: ['已清洁吧台并消毒。'] }]
  },
  {
    emuId: 'CRH380A-2641', day: -1, source: 'passengerSection', from: '07:40',
    records: [
      { carriageNo: 2, item: '擦手纸补充', desc: '擦手纸缺失。', status: '已完成', deduction: '-0.5', answers: ['已补充。'] },
      { carriageNo: 7, item: '车厢地面清洁', desc: '车门处有泥渍。', status: '已完成', pictures: 2, deduction: '-1', answers: ['地面已重新拖洗。'] }
    ]
  },
  { emuId: 'CRH380A-2641', day: 0, source: 'passengerSection', from: '06:20', records: passengerSection },
  {
    emuId: 'CRH380A-2641', day: 0, source: 'depot', from: '07:45',
    records: [{ carriageNo: 3, item: '婴儿护理台擦拭', desc: '护理台有灰尘。', status: '待质检员检查', pictures: 1, answers: ['已擦拭消毒。'] }]
  },
  { emuId: 'CRH380B-3711', day: 0, source: 'depot', from: '05:30', records: inspection },
  {
    emuId: 'CR400BF-B-5102', day: 0, source: 'depot', from: '07:05',
    records: [
      { carriageNo: 12, item: '座椅网兜清洁', desc: '自查发现两处网兜未清。', status: '待整改', pictures: 1 },
      { carriageNo: 16, item: '卫生间地面清洁', desc: '地面有积水。', status: '待整改' }
    ]
  },
  {
    emuId: 'CR400BF-B-5102', day: 0, source: 'spareParts', from: '07:30',
    records: [
      { carriageNo: 9, item: '洗手液补充', desc: '补充洗手液2瓶。', pictures: 1 },
      { carriageNo: 10, item: '一次性纸杯补充', desc: '补充纸杯200只，放于电茶炉下方储物柜。', pictures: 2 }
    ]
  },
  {
    emuId: 'CRH2G-4107', day: 0, source: 'depot', from: '06:50',
    records: [{ carriageNo: 4, item: '车门玻璃及踏板清洁', desc: '踏板有泥渍。', status: '已完成', pictures: 1, answers: ['踏板已冲洗。'] }]
  }
]

export function sampleRecords(tasks: Task[], backEnd: BackEnd): FeedbackRecord[] {
  // Raised before use and shared by all blocks, so the 37 entries get 80201 to 80237. `write`
  // takes the highest id plus one, so the first record added to these gets 80238.
  let id = 80200
  return sampleTasks.flatMap(({ emuId, day, source, from, records }) => {
    const planDate = dayText(daysFromNow(day))
    // A block whose train set and day match no task fails below, when the task's id is read.
    const task = tasks.find(each => each.emuId === emuId && each.planDate === planDate)!
    // Early in the day, today's entries must not lie in the future.
    const start = Math.max(daysFromNow(day).getTime(), Math.min(daysFromNow(day, from).getTime(), Date.now() - 3 * 3_600_000))
    // The spare-part entries rely on the default status: like those stored by `write`, they are
    // finished from the start.
    return records.map(({ carriageNo, item, desc, status = '已完成', pictures = 0, deduction, answers = [] }, index) => {
      // Minutes count from the start of the block. The latest time used is 98 minutes in: the
      // seventh entry of `inspection`, 18 minutes plus two answers at 40 each. The three hours
      // held back above cover that, unless the lower limit of the day takes over.
      const at = (minutes: number) => momentText(new Date(start + minutes * 60_000))
      // Entries are 3 minutes apart and answers follow at steps of 40. In a block from 06:20, the
      // sixth entry is created at 06:35 and answered at 07:15 and 07:55. Rework is assumed unless
      // the entry is finished and has no answers, since an answer shows that the team had to act.
      return {
        id: ++id,
        source,
        taskId: task.id,
        emuId,
        trainCode: task.outTrainCode,
        carriageNo,
        projectType: itemsOf[1].includes(item) ? 1 : 2,
        checkContent: item,
        desc,
        needsRework: status !== '已完成' || answers.length > 0,
        ...(deduction && { deduction }),
        problemStatus: status,
        createTime: at(index * 3),
        pictures: Array.from({ length: pictures }, (_, number) => backEnd.samplePicture(`${carriageNo}车 ${item} ${number + 1}`)),
        answers: answers.map((feedbackDescription, round) => ({
          feedbackDescription,
          pictures: [backEnd.samplePicture(`${carriageNo}车 ${item} 整改后`)],
          createTime: at(index * 3 + 40 * (round + 1))
        }))
      }
    })
  })
}
