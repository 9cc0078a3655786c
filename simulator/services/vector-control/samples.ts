/*
 * Builds the sample data of the simulated service from the shared sections and train sets:
 * dictionaries, the list of known train sets and 34 reports. Nearly everything in a report follows
 * from its index and today's date, so its status, dates and train set stay in step. Reports take
 * their section, fleet and work area from the same arrays as the dictionaries, so these codes can
 * be looked up there.
 */
import type { Dictionary, TrainSet } from '@/apps/vector-control/endpoints'
import { ITEM, trainTypes, type StoredReport } from '@/apps/vector-control/reports'
import { sections } from '../../railway/organisation'
import { trainSets } from '../../railway/trainSets'
import { dayText, daysFromNow, inTurn, momentText, type BackEnd } from '../../framework'

/** Records display the codes, so names are used as codes. */
const dictionary = (dictCode: string, names: readonly string[]): Dictionary =>
  ({ dictCode, sysDictDataVos: names.map(name => ({ dictName: name, dictCode: name })) })

const areas = ['客车整备所', '车站到发线', '临时存车场', '综合检修库二线（冬季防寒整备专用）']
export const dictionaries = [
  dictionary('UNIT_SERVICE', sections.map(({ sectionName }) => sectionName)),
  dictionary('WORK_AREA', areas),
  dictionary('VEHICLE_TYPE', ['硬座车', '硬卧车'])
]
/**
 * Only an exact section name matches; anything else gives an empty list.
 */
export const fleetsOf = (unit: unknown): Dictionary[] =>
  sections.filter(({ sectionName }) => sectionName === unit).map(({ sectionName, teams }) => dictionary(sectionName, teams))

/** Its code can be scanned, but it is missing from the list. */
export const unlistedSet = 'CR300BF-5016'
/**
 * Ids are given after the filter, so they run from 1 without a gap. 16 coaches give 2
 * `configurationCarriages`, 10 still give 1.
 */
export const knownSets: TrainSet[] = trainSets.filter(({ bottomNo }) => bottomNo !== unlistedSet)
  .map(({ bottomNo, coaches }, index) => ({ id: index + 1, bottomNo, configurationCarriages: coaches.length > 10 ? 2 : 1 }))

/**
 * Bullet trains have the odd indexes, so the shift turns 1, 3, 5 into 0, 1, 2. The same index
 * gives the same set, which keeps `underCar` and `handover` of a report together.
 */
const setOf = (index: number) => inTurn(trainSets.slice(0, 5), index >> 1)
const runs = ['K1025', 'T168', 'Z37', 'K530', 'Z202', '']
const remarks = ['餐车后厨重点投放，已通知车队次日复查', '', '硬卧车厢下铺发现臭虫，喷洒后密闭两小时，请出库前开窗通风并更换卧具', '']

/** Half are about bullet trains. The newest are unconfirmed. */
export const sampleReports = (backEnd: BackEnd): StoredReport[] => Array.from({ length: 34 }, (_, index) => {
  const trainType = index % 2 === 0 ? 0 : 1
  // Indexes 14, 21 and 28 get 2, the others from 15 on get 1.
  const recordStatus = index < 14 ? 0 : index % 7 === 0 ? 2 : 1
  // Two reports share a day: 0 and 1 are from today, 32 and 33 from 16 days ago. Those with a
  // status other than 0 start seven days back, so their update one day later is never in the
  // future.
  const day = daysFromNow(-Math.floor(index / 2))
  const section = inTurn(sections, index)
  // The number in `orderId` falls from 099 to 066, so newer reports have higher ids. The minute of
  // `createTime` is 10 plus the index, which stays a valid time for up to 50 reports.
  return {
    orderId: `BMFZ${dayText(day).replaceAll('-', '')}${String(99 - index).padStart(3, '0')}`,
    recordStatus,
    trainType,
    trainTypeDesc: trainTypes[trainType],
    operationCondition: index % 3,
    operationTime: dayText(day),
    recordDesc: inTurn(remarks, index >> 1),
    eliminateAttachmentInfoList: Array.from({ length: index % 4 }, (_, place) => ({ attachmentUrl: backEnd.samplePicture(`卫生间投药${place + 1}`), fileName: `投药${place + 1}.jpg` })),
    createTime: momentText(daysFromNow(-Math.floor(index / 2), `${8 + index % 9}:${10 + index}`)),
    ...(recordStatus ? { updateTime: momentText(daysFromNow(1 - Math.floor(index / 2), '09:25')) } : {}),
    ...(trainType
      ? {
          matchingLibrary: inTurn(['临江动车所', '望海动车所'], index >> 1), underCar: setOf(index).bottomNo, operationNum: 1 + (index >> 1) % 2, operationPerson: '姚敏',
          handover: recordStatus === 1 ? setOf(index).firstTrain : '-', handoverTime: recordStatus === 1 ? dayText(daysFromNow(1 - Math.floor(index / 2))) : '-'
        }
      : {
          matchingLibrary: '云州客车整备所', handover: inTurn(runs, index >> 1), handoverTime: inTurn(runs, index >> 1) && dayText(day), unitServiceCode: section.sectionName,
          allocatedFleetCode: inTurn(section.teams, index), vehiclesNumber: 8 + index % 11, workAreaCode: inTurn(areas, index >> 1), itemPointCode: ITEM
        })
  }
})
