/*
 * Makes a repeatable set of problems in many stages of the workflow, with dates relative to today.
 * Each index fixes a problem's unit, place, type, pictures and step sequence by remainders, so
 * nothing is random. Apart from the drafts, a problem is put in the reported state and then taken
 * through its steps with the workflow's own move function, which is given a user and a time for
 * each step.
 */
import { SAVED, type Problem } from '@/apps/transport-supervision/problems'
import { trainSets } from '../../railway/trainSets'
import { dayText, daysFromNow, inTurn, momentText, type BackEnd } from '../../framework'
import { auditor, colleague, inspector, manager, problemTypes, risks, stationMaster, toiletsOf, units } from './organisation'
import { addNames, move, moves, note, setState, type StoredProblem } from './flow'

type Step = keyof typeof moves

/** The steps taken so far, repeated for every twenty problems. */
const stepSequences: Step[][] = [
  [], [], ['assign'], ['rectifyCommit'], ['assign', 'staCommit'], ['rectifyCommit', 'pass'],
  ['assign', 'staCommit', 'secCommitCheck', 'pass'], ['rectifyCommit', 'pass'], ['secReject'], ['secReject', 'remove'],
  ['rectifyCommit', 'reject', 'rectifyCommit', 'pass'], ['assign', 'staReject'], ['rectifyCommit', 'pass'], ['secReject', 'remove', 'deletePass'], ['rectifyCommit'],
  ['assign', 'staCommit', 'secRejectCheck', 'staCommit', 'secCommitCheck', 'pass'], ['rectifyCommit', 'pass'], ['assign', 'staCommit', 'secCommitCheck'], ['rectifyCommit', 'pass'], ['secReject', 'remove', 'deleteReject']
]
/**
 * Names the user who performs each step, so that the history shows the right person. The steps of
 * the section, the station, the inspector and the auditor stay apart.
 */
const userByStep: Record<Step, typeof inspector> = {
  secReject: manager, assign: manager, rectifyCommit: manager, secRejectCheck: manager, secCommitCheck: manager, staReject: stationMaster, staCommit: stationMaster,
  reject: inspector, pass: inspector, remove: inspector, deletePass: auditor, deleteReject: auditor
}
/**
 * Steps without an entry, such as pass and secCommitCheck, are moved with an undefined opinion.
 */
const opinions: Partial<Record<Step, string>> = {
  secReject: '现场照片无法辨认具体位置，请补充后重新提交', assign: '请车站当日完成整改并上传照片', rectifyCommit: '已安排保洁人员处理，并纳入每日两次巡查', staCommit: '已整改，详见照片',
  reject: '复查时地面仍有积水，请重新整改', remove: '与前一张工单重复', staReject: '该区域由物业单位负责，请重新指派'
}

/** The subject of a problem's sample picture. */
const sceneOf = (type: string, onTrain: boolean) => (onTrain ? '座椅' : type.includes('厕所') ? '卫生间' : type.includes('设施') ? '施工' : '站台')

/**
 * The day must be written with dashes, which are removed: 2025-03-08 and 7 give KYJC202503080007.
 * Padding does not shorten a sequence above 9999.
 */
export const numberFor = (day: string, sequence: number): string => `KYJC${day.replaceAll('-', '')}${String(sequence).padStart(4, '0')}`

/** Newest first. Three are drafts. */
export const sampleProblems = (backEnd: BackEnd): StoredProblem[] => Array.from({ length: 63 }, (_, index) => {
  // The first twelve fall on today and the two days before, four a day. After that the gap is
  // about 6.4 days: index 12 is 6 days old and index 62 is 326, so the samples stay within a year
  // and in order.
  const daysAgo = index < 12 ? Math.floor(index / 4) : Math.floor((index - 11) * 6.4)
  const applyDate = dayText(daysFromNow(-daysAgo))
  // All unfinished ones belong to the sample user's section.
  const steps = inTurn(stepSequences, index)
  const isDone = steps.at(-1) === 'pass'
  const unit = isDone ? inTurn(units, index) : units[0]!
  const place = inTurn(unit.stations, index)
  const onTrain = index % 3 === 2
  // Train problems take one of the last two types, 310 or 311, and station problems rotate through
  // the first nine. Index 5 is on a train and gets 9 + 1, which is type 311.
  const type = onTrain ? problemTypes[9 + index % 2]! : inTurn(problemTypes.slice(0, 9), index)
  const scene = sceneOf(type.name, onTrain)
  const video = index % 5 === 1
  // The rectification date is a week after the report, since both count from daysAgo: a problem
  // reported 6 days ago is due tomorrow. The sequence in the number falls from 100 to 38, so it
  // stays positive for all 63.
  const problem: Partial<Problem> = {
    id: 5100 - index, workId: `W${8100 - index}`, workFlowId: numberFor(applyDate, 100 - index),
    applicantName: inspector.userName, inspectorName: inspector.userName, inspectorId: inspector.userId, applicantPhone: inspector.phonenumber, userName: inspector.userName,
    accompanyInspectorName: inTurn([colleague.userName, '顾正华', '铁路局客运部联合检查组'], index), applyDate, rectificationDate: dayText(daysFromNow(7 - daysAgo)),
    sectionId: unit.id, sectionManagerId: isDone ? unit.managers[0]!.userId : manager.userId, sectionProblemType: onTrain ? '1' : '0',
    ...(onTrain ? { trainName: inTurn(trainSets, index).firstTrain } : { stationId: place.id }),
    problemTypeId: type.id, toiletNumber: type.name.includes('厕所') && !onTrain ? toiletsOf(place.id)[index % 6]!.toiletNumber : '', securityRiskId: inTurn(risks, index).id,
    problemDesc: index % 2 ? '' : '巡查时发现，已当场告知值班人员并拍照留存。高峰时段客流较大，请尽快处理，避免影响旅客通行。',
    picUrl: [...Array.from({ length: 1 + index % 3 }, (_, number) => backEnd.samplePicture(`${scene}${number + 1}`)), ...(video ? [`${backEnd.samplePicture('现场')}.mp4`] : [])].join(',')
  }
  const stored = addNames({ ...problem, history: [] } as unknown as StoredProblem)
  // Drafts return before any step or history entry is added, so the assign step that index 2 draws
  // is not carried out.
  if (index < 3) {
    setState(stored, SAVED)
    // One draft is left incomplete, without pictures or a risk. The risk's description and number
    // are cleared with its id so that they cannot disagree.
    if (index === 1) Object.assign(stored, { picUrl: '', securityRiskId: '', securityRiskDesc: '', problemNo: '' })
    return stored
  }
  // Steps are 47 minutes apart. Index 5 is submitted at 9:15, and its two steps follow at 10:02
  // and 10:49. Starts lie between 8:10 and 11:49, so even six steps end on the same day.
  const at = (step: number) => momentText(new Date(daysFromNow(-daysAgo, `${8 + index % 4}:${10 + index % 40}`).getTime() + step * 47 * 60_000))
  setState(stored, 2)
  note(stored, '提交', inspector, at(0))
  // Here place is the position of the step, not the station above. It is raised by one because
  // at(0) is the submission. A type whose deduction is still null is accepted with a score of
  // 0.00.
  steps.forEach((step, place) => move(stored, moves[step], {
    operatorOpinions: opinions[step],
    operatorUrls: ['rectifyCommit', 'staCommit'].includes(step) ? backEnd.samplePicture(`${scene} 整改后`) : undefined,
    rectificationReceiverId: step === 'assign' ? stationMaster.userId : undefined,
    score: step === 'pass' ? Number(stored.deduction ?? 0).toFixed(2) : undefined
  }, userByStep[step], at(place + 1)))
  return stored
})
