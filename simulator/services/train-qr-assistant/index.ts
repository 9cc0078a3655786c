/**
 * The codes on the seats and bar counters of all train sets: their states and places, and the replacements.
 *
 * In CRH2A-2088, coach 02 has rows of all layouts with two and three seats, coach 01 those with one. The range of
 * spare codes has to match the number of marked places: for all of coach 01, spare codes 101 to 160.
 */
import type { TrainSet } from '@/apps/train-qr-assistant/endpoints'
import { PERMISSIONS as keys } from '@/apps/train-qr-assistant/permissions'
import { person } from '../../railway/people'
import { barCode, formerCode, seatCode, spareCode } from '../../railway/trainCodes'
import { demand, post, type Service } from '../../framework'
import { coachBook } from './coaches'
import { correctionRoutes } from './correction'
import { inspectionRoutes } from './inspection'
import { supplementBook, supplementRoutes } from './supplements'

const inspector = person('汪洋')
const beginner = person('田雨')
const boundSet = 'CRH2A-2088'

const service: Service = {
  path: '/orderingfood',
  users: [
    { token: 'code-inspector', role: '巡检员', does: '巡检座椅二维码，报损、补录、矫正车型', user: inspector, permissions: Object.values(keys) },
    { token: 'code-beginner', role: '新巡检员', does: '先绑定车底，再巡检', user: beginner, permissions: [keys.bind, keys.check] }
  ],
  codes: [
    seatCode(boundSet, '02', 1, 1),
    seatCode(boundSet, '02', 1, 2),
    spareCode(1),
    spareCode(3),
    { ...spareCode(101), label: '备用码 101（01车首码）' },
    { ...spareCode(160), label: '备用码 160（01车尾码）' },
    barCode(boundSet),
    seatCode('CRH380AL-2541', '03', 12, 2),
    formerCode(boundSet)
  ],
  routes({ trainCodes }) {
    const book = coachBook(trainCodes)
    const supplements = supplementBook(inspector.userId)
    const bound = new Map([[inspector.userId, boundSet]])

    return [
      post('/inspection/inspector/queryBound', (_, { user }) => {
        const bottomNo = bound.get(user.userId)
        return bottomNo ? [{ bottomNo }] : []
      }),
      post<TrainSet>('/inspection/inspector/bind', keys.bind, ({ bottomNo }, { user }) => {
        bound.set(user.userId, book.setWith(demand(bottomNo?.trim(), '车底号不能为空')).bottomNo)
      }),
      ...inspectionRoutes(trainCodes, book, supplements),
      ...correctionRoutes(book),
      ...supplementRoutes(book, supplements)
    ]
  }
}

export default service
