/*
 * Checks the railway samples against each other and against the mini-apps' own code reader. Train
 * sets determine the day's runs and, through their seat rows, the printed codes; the texts made
 * from those codes are then read back and looked up through the service's endpoints. Most cases
 * use CRH380A-2641, so their expected values follow from its row in the table of sets.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { isOperatorCode, isOrderingCode, isSpareCode, readTrainCode } from '@/utils/trainCode'
import { tryOut } from '../framework/testing'
import trainCodes from '../services/train-codes'
import { people } from './people'
import { seatsOf } from './seats'
import { barCode, codeRegister, formerCode, formerShortCode, seatCode, spareCode } from './trainCodes'
import { runningTrain, trainsOf } from './trains'
import { trainSet, trainSets } from './trainSets'

// Vitest lifts this call above the imports, so the factory has to import the settings itself. Both
// sides then split the same setting: the simulator writes the first host into its texts, and the
// reader gets the whole list.
vi.mock('@/api/settings', async () => {
  const { settings } = await import('../settings')
  return { trainCodeHosts: settings.APP_TRAIN_CODE_HOSTS.split(',') }
})

const set = trainSet('CRH380A-2641')!

test('every person has a unique number', () => {
  expect(new Set(people.map(({ userId }) => userId)).size).toBe(people.length)
})

describe('trains', () => {
  afterEach(() => void vi.useRealTimers())

  // The first run starts at 06:20 plus 1025 % 30 = 5 minutes, at 06:25, and ends 290 minutes later
  // at 11:15. After a turn of 35 minutes, G1026 runs from 11:50 to 16:40, and G1027 from 17:15 to
  // 22:05. So 11:35 falls into a turn, which counts for the next train, and 23:59 falls back to
  // the last one.
  test.each([
    ['01:00', 'G1025'], ['07:00', 'G1025'], ['11:35', 'G1026'], ['13:00', 'G1026'], ['23:59', 'G1027']
  ])('at %s the train set runs as %s', (time, trainNo) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(`2024-05-15T${time}:00`) })
    expect(runningTrain(set)).toMatchObject({ trainNo })
  })

  test('each train starts where the previous one ended', () => {
    for (const set of trainSets) {
      // Without an initial value, reduce takes the first train as `before`, so checking begins
      // with the second.
      trainsOf(set).reduce((before, train) => {
        expect(train.trainStartStation).toBe(before.trainEndStation)
        expect(train.trainStartTime > before.trainEndTime).toBe(true)
        return train
      })
    }
  })
})

describe('codes', () => {
  test('the mini-apps can read their texts', () => {
    expect(readTrainCode(barCode('CRH380A-2641').text)).toMatchObject({ type: 'BAR', bottomNo: 'CRH380A-2641' })
    const texts = [seatCode('CRH380A-2641', '03', 12, 2), barCode('CRH380A-2641'), spareCode(1)].map(({ text }) => text)
    expect(texts.map(isOperatorCode)).toEqual([true, true, true])
    expect(texts.map(text => isOrderingCode(readTrainCode(text)))).toEqual([true, true, true])
    expect(texts.map(text => isSpareCode(readTrainCode(text)))).toEqual([false, false, true])
    expect(isOperatorCode(formerCode('CRH380A-2641').text)).toBe(false)
  })

  test('a refitted train set has rows of all twelve layouts', () => {
    const refitted = trainSet('CRH5A-5041')!
    const groups = refitted.coaches.flatMap(coachNo => seatsOf(refitted, coachNo)).flatMap(({ left, right }) => [left, right])
    // Refitted rows give three letters with 1 to 6 codes and two letters with 1 to 4, ten layouts.
    // The business rows in the end coaches add one letter with 2 codes and with 1.
    expect(new Set(groups.map(({ letters, codes }) => `${letters.length} ${codes}`)).size).toBe(12)
  })

  test('a code leads to its seat; a spare code does so once it is attached', async () => {
    const register = codeRegister()
    const { qrCode } = readTrainCode(seatCode('CRH380A-2641', '03', 12, 2).text)
    const old = register.find(qrCode)!
    const { place } = old
    expect(place).toEqual({ bottomNo: 'CRH380A-2641', coachNo: '03', seatRow: 12, fsName: '2号扶手' })
    register.stick(register.find('PV000001')!, place!)
    expect(old.place).toBeUndefined()
    // Coach 03 has 4 + 3 codes a row, so eleven rows come before row 12, and index 78 is its
    // second armrest.
    expect(register.of('CRH380A-2641', '03')[11 * 7 + 1]!.qrCode).toBe('PV000001')
  })

  test('each service\'s endpoint finds the train set', async () => {
    const { post, refused } = tryOut(trainCodes, [{ token: 'x', role: '', miniApps: [], user: { userId: 1, userName: '' }, permissions: [] }])('x')
    const lookUp = (path: string, code: string, name = 'pqCode') => post(`/orderingfood/${path}`, { [name]: code })
    const seat = readTrainCode(seatCode('CRH380A-2641', '03', 12, 2).text).qrCode!
    const bar = readTrainCode(barCode('CRH380A-2641').text).qrCode!
    const cdh = 'CRH380A-2641'

    expect(await lookUp('pqcode/getPqInfoByPqCode', seat)).toEqual({ cdh, coachNo: '03', seatRow: 12, fsName: '2号扶手' })
    expect(await lookUp('inspection/querySeatInfoByPqCode', seat)).toMatchObject({ qrCode: seat, bottomNo: cdh, rowNo: 12 })
    expect(await lookUp('inspection/querySeatInfoByPqCode', bar)).toMatchObject({ coachNo: '餐车' })
    expect(await lookUp('pqcode/getTrainByPqCode', bar)).toEqual({ cdh })
    expect(await lookUp('pqcode/getTrainInfoByPqCode', formerShortCode(cdh).text.split('/').at(-1)!)).toEqual({ cdh })
    expect(await lookUp('pqcode/getTrainInfoByGtCode', formerCode(cdh).text.split('=')[1]!, 'gtCode')).toEqual({ cdh })
    expect(await refused('/orderingfood/pqcode/getTrainByPqCode', { pqCode: 'unknown' })).toContain('不存在')
    expect(await refused('/orderingfood/pqcode/getPqInfoByPqCode', { pqCode: 'PV000002' })).toContain('尚未绑定')
  })
})
