/*
 * Makes the sample orders, 58 for each train set. The numbers by state are spread into a list of
 * states, and the index in that list determines an order's service type, age, coach, seat and
 * passenger by remainders. The data is therefore the same at each start, apart from the times,
 * which count back from now.
 */
import { serviceTypes, type ServiceOrder } from '@/apps/train-service/orders'
import { trainSets, type TrainSet } from '../../railway/trainSets'
import { inTurn, momentText, type BackEnd } from '../../framework'

export interface StoredOrder extends ServiceOrder {
  bottomNo: string
}

const passengers = '周佳宁 郑明轩 欧阳若彤 谭丽 买买提·艾力 罗晓兰 沈一鸣 阿依努尔·买合木提江 潘建军'.split(' ')
const places = ['座位下方地面', '车厢连接处', '二号卫生间', '小桌板和座椅扶手', '03车与04车之间的大件行李处，靠近热水器一侧']
/**
 * The first and last remarks contain HTML character references and one entry is null, so the data
 * covers both cases for the reader.
 */
const remarks = [
  '孩子把牛奶洒在地上了，麻烦尽快处理，谢谢&#128591;',
  null,
  '垃圾袋已经满了',
  '座椅上有上一位旅客留下的果皮和纸巾，小桌板也没有擦干净。我们带着老人，腾不出手，请带一块抹布过来&#65281;'
]
const crew = ['蒋雨桐', '高建军', '卢文博']

/** The number of orders of each train set by state, enough for every kind of service. */
const numbers = { WAIT_TAKE_ORDER: 25, HAVE_ORDER: 6, HAVE_FINISHED: 23, HAVE_CLOSED: 4 }
/**
 * Relies on the key order of `numbers`: waiting orders get the indexes 0 to 24, accepted ones 25
 * to 30, finished ones 31 to 53 and closed ones 54 to 57.
 */
const states = Object.entries(numbers).flatMap(([state, number]) => Array.from({ length: number }, () => state))

const minutesAgo = (minutes: number) => momentText(new Date(Date.now() - minutes * 60_000))

/** Newest first. */
function ordersOf({ bottomNo }: TrainSet, backEnd: BackEnd): StoredOrder[] {
  return states.map((orderStatus, index) => {
    const type = index % serviceTypes.length
    // Only types 0 and 1 carry a place, a remark and photos.
    const isCleaning = type < 2
    // At least 2 minutes, so the later steps never lie in the future. The first finished order,
    // index 31, was created 126 minutes ago, taken 125 and finished 124 minutes ago.
    const age = 2 + index * 4
    const takeBy = inTurn(crew, index)
    // Closed orders aren't included, so they have no `takeBy` even where a crew member closed
    // them.
    const isTaken = orderStatus === 'HAVE_ORDER' || orderStatus === 'HAVE_FINISHED'
    return {
      bottomNo,
      orderId: `FW${bottomNo.split('-').at(-1)}${String(9000 - index)}`,
      orderStatus,
      serviceType: String(type),
      coachNo: String(1 + index % 8).padStart(2, '0'),
      seatNo: `${1 + index * 3 % 17}${'ABCDF'[index % 5]}`,
      contactName: encodeURIComponent(inTurn(passengers, index)),
      phone: index % 11 === 7 ? null : `1387${1_620_400 + index * 7919}`,
      createTime: minutesAgo(age),
      ...(isCleaning && {
        cleanLocation: inTurn(places, index),
        remark: inTurn(remarks, index >> 1),
        photos: Array.from({ length: (index >> 1) % 4 }, (_, number) => backEnd.samplePicture(`${inTurn(places, index)} ${number + 1}`)).join(',')
      }),
      ...(isTaken && { takeBy, orderTakingTime: minutesAgo(age - 1) }),
      ...(orderStatus === 'HAVE_FINISHED' && { finishTime: minutesAgo(age - 2) }),
      // Some were cancelled by the passenger.
      ...(orderStatus === 'HAVE_CLOSED' && { closedTime: minutesAgo(age - 1), closeBy: index % 2 ? takeBy : null })
    }
  })
}

export const sampleOrders = (backEnd: BackEnd): StoredOrder[] => trainSets.flatMap(set => ordersOf(set, backEnd))
