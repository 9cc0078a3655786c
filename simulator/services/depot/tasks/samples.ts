/*
 * Builds the tasks that the service starts with, dated relative to the current day. `plans` joins
 * the handwritten plans for today with generated ones for the days around it, and `taskFrom`
 * completes each plan with data from the teams and train sets. The position in the joined list
 * determines the id, the track and the minutes, so inserting a plan shifts these values for the
 * ones after it.
 */
import type { Post } from '@/apps/depot-tasks/endpoints'
import { daysFromNow, dayText, momentText } from '../../../framework'
import { employeesOf, teams } from '../teams'
import { trainSets } from '../trainSets'
import type { Shift, Task, TaskStatus } from './task'

interface Plan {
  /**
   * Days from today, negative for the past.
   */
  day: number
  shift: Shift
  teamId: number
  /**
   * Has to equal the `bottomNo` of an entry in `trainSets`, because `taskFrom` looks it up without
   * a fallback.
   */
  emuId: string
  taskStatus: TaskStatus
  /**
   * Ids from `deepCleaningItems`.
   */
  deepCleaning?: number[]
  /** Planned by the dispatcher, but not rostered yet. */
  unrostered?: boolean
  content?: string
}

/** Tonight's shift, which the board opens with, has tasks in every status. */
const today: Omit<Plan, 'day'>[] = [
  { shift: 2, teamId: 101, emuId: 'CR400AF-2013', taskStatus: '0' },
  { shift: 2, teamId: 101, emuId: 'CRH2A-2088', taskStatus: '1' },
  { shift: 2, teamId: 101, emuId: 'CRH380AL-2541', taskStatus: '1', deepCleaning: [2, 4, 7] },
  { shift: 2, teamId: 101, emuId: 'CRH5A-5041', taskStatus: '1', unrostered: true },
  { shift: 2, teamId: 101, emuId: 'CR400BF-B-5102', taskStatus: '2', content: '5车12A座椅扶手松动已报修，清洁时请勿用力按压。' },
  { shift: 2, teamId: 101, emuId: 'CRH380B-3711', taskStatus: '3' },
  { shift: 2, teamId: 101, emuId: 'CRH380A-2641', taskStatus: '4', content: '客运段当日反馈问题较多，请班长逐项核对整改照片后再提交。' },
  { shift: 2, teamId: 101, emuId: 'CRH2G-4107', taskStatus: '5' },
  { shift: 2, teamId: 102, emuId: 'CR300AF-1008', taskStatus: '1' },
  { shift: 2, teamId: 102, emuId: 'CRH1A-A-1187', taskStatus: '3' },
  { shift: 2, teamId: 102, emuId: 'CRH380BL-3552', taskStatus: '6' },
  {
    shift: 2, teamId: 105, emuId: 'CRH380A-2612+CRH380A-2638（重联）', taskStatus: '1', deepCleaning: [1, 3, 8],
    content: '重联车底：先作业CRH380A-2612，待解编后再作业CRH380A-2638。两列之间的司机室不开放，保洁工具请从站台侧转运，严禁跨越股道。'
  },
  { shift: 2, teamId: 105, emuId: 'CR400AF-S-2301', taskStatus: '0', content: '新配属车底，首次入库。' },
  { shift: 1, teamId: 103, emuId: 'CRH380A-2655', taskStatus: '5' },
  { shift: 1, teamId: 103, emuId: 'CR300BF-5016', taskStatus: '6' },
  { shift: 1, teamId: 104, emuId: 'CR400AF-A-2105', taskStatus: '2' }
]

/** On other days the train sets alternate; one of them comes in every day. */
function otherDay(day: number): Plan[] {
  const regular = 'CRH380A-2641'
  // The regular set is left out because the first turn of the day already takes it. Sets with 0
  // carriages would have no posts to fill.
  const others = trainSets.filter(set => set.carriages && set.bottomNo !== regular).map(set => set.bottomNo)
  const shift = Math.abs(day) * 4
  // Moves the starting point by four sets per day of distance. The whole list follows the slice so
  // that the turns wrap around: with 10 sets and a shift of 28, the slice starts at 8 and leaves
  // two sets, then the first ones follow.
  const inTurn = [...others.slice(shift % others.length), ...others]
  const turns: [Shift, teamId: number][] = [[2, 101], [2, 101], [2, 101], [2, 102], [2, 102], [2, 105], [1, 103], [1, 103], [1, 104]]
  return turns.map(([shift, teamId], index) => ({
    day,
    shift,
    teamId,
    emuId: index ? inTurn[index]! : regular,
    taskStatus: day > 0 ? (index % 2 ? '1' : '0') : index % 3 ? '6' : '5'
  }))
}

/** The depot was closed three days ago, and nothing is planned after tomorrow. */
const plans = (): Plan[] => [
  ...[-7, -6, -5, -4, -2, -1].flatMap(otherDay),
  ...today.map(plan => ({ ...plan, day: 0 })),
  ...otherDay(1)
]

/** Assigns every second person of the team to a carriage. Post A starts with the first person, post B with the second. */
function posts(teamId: number, carriages: number, first: number): Post[] {
  const people = employeesOf(teamId)
  // In a team of 6, post A takes the people at 0, 2, 4, 0 and so on, and post B those at 1, 3, 5,
  // 1. The two posts stay separate because every crew has an even number of members; with 5, post
  // A would reach person 1 at the fourth carriage.
  return Array.from({ length: carriages }, (_, index) => ({
    carriageNo: String(index + 1),
    ...people[(first + index * 2) % people.length]!
  }))
}

function taskFrom(plan: Plan, index: number): Task {
  const { day, shift, teamId, emuId, taskStatus } = plan
  const set = trainSets.find(each => each.bottomNo === emuId)!
  const [inTrainCode, outTrainCode] = set.trainCodes
  const rostered = taskStatus !== '0' && !plan.unrostered
  const minute = String(index * 7 % 60).padStart(2, '0')
  const [inHour, startHour, endHour, outHour] = shift === 1 ? ['09', '10', '13', '15'] : ['20', '21', '23', '06']
  // Of these hours, only "06" falls after midnight, so a night shift's departure belongs to the
  // next day.
  const at = (hour: string) => momentText(daysFromNow(hour === '06' ? day + 1 : day, `${hour}:${minute}`)).slice(0, 16)
  return {
    id: 52001 + index,
    emuId,
    teamId,
    projectDeptId: teams.find(team => team.teamId === teamId)!.projectDeptId,
    planDate: dayText(daysFromNow(day)),
    shift,
    taskStatus,
    trainTrack: `${index % 18 + 1}道${index % 2 ? '东' : '西'}`,
    inTrainCode,
    outTrainCode,
    inTime: at(inHour!),
    outTime: at(outHour!),
    startTime: at(startHour!),
    endTime: at(endHour!),
    trainBelong: set.trainHouse,
    seatDirection: index % 3 ? '顺向' : '出库前调头，座椅朝1车方向',
    content: plan.content ?? '',
    deepCleaning: plan.deepCleaning ?? [],
    postA: rostered ? posts(teamId, set.carriages, 0) : [],
    postB: rostered ? posts(teamId, set.carriages, 1) : [],
    inspected: taskStatus >= '4'
  }
}

/**
 * The six past days with nine turns each come first, so today's first task has index 54. It gets
 * id 52055, track 1 and minute 54 * 7 % 60 = 18.
 */
export const sampleTasks = (): Task[] => plans().map(taskFrom)
