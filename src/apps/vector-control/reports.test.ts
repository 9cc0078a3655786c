/*
 * Follows a report from the empty draft through its checks to the object that is sent, for both
 * kinds of train, and then checks which facts a stored report shows. The drafts get a fixed day,
 * so nothing depends on the current date.
 */
import { expect, it, test } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { bulletChecks, bulletReport, factsOf, newBulletDraft, newNormalDraft, normalChecks, normalReport, type StoredReport } from './reports'

const day = '2024-05-15'
const pictures = [{ url: '/files/1.jpg', name: '1.jpg' }]
/**
 * What `pictures` must become: `url` turns into `attachmentUrl` and `name` into `fileName`.
 */
const sent = [{ attachmentUrl: '/files/1.jpg', fileName: '1.jpg' }]

test('a normal-speed report needs no train, and is sent with numbers', () => {
  const draft = newNormalDraft(day)
  expect(firstFailure(normalChecks(draft))).toBeUndefined()
  expect(normalReport({ ...draft, operationCondition: '2' }, pictures)).toMatchObject({
    trainType: 0, trainTypeDesc: '普速', operationCondition: 2, vehiclesNumber: 1, itemPointCode: '鼠蟑臭虫防制', handover: '', eliminateAttachmentInfoList: sent
  })
  // The form itself keeps its text.
  expect(draft.operationCondition).toBe('0')
})

test('a bullet-train report checks its fields in order, and is sent without a train', () => {
  const draft = newBulletDraft(day)
  // `Object.assign` changes the same draft, so every step keeps the earlier answers.
  // `operationNum` starts as 1 and has to be cleared before its message can appear. The day is
  // filled from the start, so its message isn't asked for.
  const asked = [{}, { operationPerson: '姚敏' }, { matchingLibrary: '临江动车所', operationNum: undefined }, { operationNum: 2 }, { underCar: 'CRH2A-2088' }].map(more =>
    firstFailure(bulletChecks(Object.assign(draft, more))))
  expect(asked).toEqual(['请输入作业人员', '请输入配属库', '请选择作业组数', '请输入车底', undefined])
  expect(bulletReport(draft, [])).toMatchObject({ trainType: 1, trainTypeDesc: '动车', operationCondition: 0, operationNum: 2, handover: '-', handoverTime: '-' })
})

it('shows the train that a train set ran as only after the confirmation', () => {
  const report = { trainType: 1, underCar: 'CRH2A-2088', handover: 'D2205' } as StoredReport
  // Keeps only the labels, in order. Status 1 inserts the departure train and time between the set
  // and its depot.
  const labels = (recordStatus: number) => factsOf({ ...report, recordStatus }).train.map(([label]) => label)
  expect(labels(0)).toEqual(['列车类型', '车底', '配属库'])
  expect(labels(1)).toEqual(['列车类型', '车底', '始发车次', '发车时间', '配属库'])
})
