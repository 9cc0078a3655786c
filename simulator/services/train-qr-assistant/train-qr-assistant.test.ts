/*
 * Tests the assistant's routes through the sample user `code-inspector`: reading the rows of a
 * coach, attaching spare codes to marked places, and changing a coach's rows. The tests compare
 * what the routes return before and after a change, so they need the sample data to hold enough
 * damaged codes and row layouts. The second test also ties inspection to the replacement records.
 */
import { expect, test } from 'vitest'
import type { SeatCode, SentRow } from '@/apps/train-qr-assistant/seatRows'
import { tryOut, type Data } from '../../framework/testing'
import service from '.'

const coach = { bottomNo: 'CRH2A-2088', coachNo: '02' }
/**
 * Joins the left and right codes of all rows into one list; a side without codes counts as empty.
 */
const codesOf = (rows: SentRow[]): SeatCode[] => rows.flatMap(({ leftQrCodeInfo, rightQrCodeInfo }) => [...leftQrCodeInfo || [], ...rightQrCodeInfo || []])

function inspector() {
  const asked = tryOut(service)('code-inspector')
  return {
    ...asked,
    // Reads coach 02 unless `more` replaces a field, as `coachNo` does for the dining car.
    rows: (more = {}): Promise<Data> => asked.post('/inspection/querySeatsInfoNew', { ...coach, ...more }),
    waiting: async () => (await asked.post('/posSupplement/queryUserSupplementCodeRecordList/b')).list[0].unSupplementNum as number
  }
}

test('a coach has rows of many layouts and codes in every state; a dining car has two counters', async () => {
  const { rows, post } = inspector()
  const all = [...await rows(), ...await rows({ coachNo: '01' })] as SentRow[]
  expect(new Set(all.flatMap(({ leftFsUseType, rightFsUseType }) => [leftFsUseType, rightFsUseType])).size).toBe(12)
  expect(new Set(codesOf(all).map(({ damageType }) => damageType))).toEqual(new Set(['0', '1', '2', '']))
  expect(new Set(codesOf(all).map(({ seatNo }) => seatNo))).toContain('F')
  expect(await rows({ coachNo: '餐车' })).toHaveLength(2)

  const [bar] = await rows({ coachNo: '餐车' })
  // A counter carries its code on the row itself and not in the left or right list, so `codesOf`
  // can't be used here.
  await post('/inspection/changeQrCodeState', { bottomNo: coach.bottomNo, damageType: '1', qrCode: bar.qrCode })
  expect((await rows({ coachNo: '餐车' }))[0].damageType).toBe('1')
})

test('spare codes are attached to the marked places if their numbers match, and are recorded', async () => {
  const { rows, post, refused, waiting } = inspector()
  const damaged = codesOf(await rows()).filter(({ damageType }) => damageType !== '0').slice(0, 3)
  const before = await waiting()
  const mark = (codes: SeatCode[]) => post('/inspection/signFinished', { ...coach, isEntireCoach: 0, locationList: codes.map(({ fsName, seatRow }) => ({ fsName, seatRow })) })
  const run = (first: number, last: number) => ({ ...coach, firstVirtualCode: `PV00000${first}`, lastVirtualCode: `PV00000${last}` })

  expect(await refused('/pqcode/batchBindVirtualQrCode/b', run(1, 3))).toContain('没有已标记')
  await mark(damaged.slice(0, 1))
  // Marks the first place a second time together with two others. Three marked places are
  // expected, not four, so a range of two codes is refused and one of three is accepted.
  await mark(damaged)
  expect(await refused('/pqcode/batchBindVirtualQrCode/b', run(1, 2))).toContain('2个')
  await post('/pqcode/batchBindVirtualQrCode/b', run(1, 3))
  const stuck = codesOf(await rows()).filter(({ supplementType }) => supplementType === '2')
  // Attached codes take the numbers of the range in order, and their places count as undamaged
  // ('0') again.
  expect(stuck.map(({ qrCode, damageType }) => [qrCode, damageType])).toEqual([['PV000001', '0'], ['PV000002', '0'], ['PV000003', '0']])
  expect(await waiting()).toBe(before - 3)
  const { list, total } = await post('/posSupplement/queryPersonSupplementCodeDetail/b', { pageNum: 1, pageSize: 3 })
  // The 45 sample records and one new entry give 46: a batch is recorded once, with its 3 codes as
  // the number.
  expect([total, list[0]]).toEqual([46, expect.objectContaining({ bottomNo: coach.bottomNo, supplementNum: 3 })])
})

test('correcting a coach renumbers its rows, and codes move with their rows', async () => {
  const { rows, post } = inspector()
  const [, , third] = await rows()
  const change = (rowNo: number, seatLayoutTemplateId: string | number) => ({ ...coach, rowNo, seatLayoutTemplateId })
  // One request changes two rows: '-10000' takes row 2 away, and 709 adds a row.
  await post('/inspection/updateCoachInfoAndQrcodeInfo', { coachInfoList: [change(2, '-10000'), change(28, 709)] })
  const now = await rows()
  expect(now.map((row: SentRow) => row.rightSeatsInfo?.rowNo)).toEqual(Array.from({ length: 14 }, (_, index) => index + 1))
  // The former third row is now second and still has its own codes, so codes belong to the row and
  // not to its number.
  expect(now[1].leftQrCodeInfo.map(({ qrCode }: SeatCode) => qrCode)).toEqual(third.leftQrCodeInfo.map(({ qrCode }: SeatCode) => qrCode))
  // The added row was sent as 28 but ends up fourteenth, and its places have no codes yet.
  expect([now[13].leftFsUseType, codesOf([now[13]]).every(({ qrCode }) => !qrCode)]).toEqual([9, true])
})
