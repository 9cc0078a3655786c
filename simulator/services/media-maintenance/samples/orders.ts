/** Sample orders, created by going through the same steps as real ones. */
import type { Books, DailyOrder, FaultOrder } from '../books'
import { closeOut, decideCloseOut, passCloseOut, reviewDaily, submitDaily, type DailyReport } from '../flow/daily'
import {
  approveFault, checkSite, confirmFault, engineerFault, leadFault, reportFault, reportWork, type Disposal, type FaultReport
} from '../flow/fault'
import { contractOf } from './contracts'
import { faultTypes } from './dictionaries'
import { deptNameOf, departments, personOf, stations, unitOf } from './organisation'

/**
 * The lookups run once on load. The ! hides a wrong id here, and it only shows when a later step
 * reads the person's id or name.
 */
const inspector = personOf(311001)!
const manager = personOf(311002)!
const salesman = personOf(311003)!
const protector = personOf(311004)!
const secondInspector = personOf(311005)!
const stationManager = personOf(312001)!
const stationSalesman = personOf(312002)!
const stationProtector = personOf(312003)!
const thirdParty = personOf(311006)!
const head = personOf(318001)!
const engineer = personOf(318002)!
const secondEngineer = personOf(318003)!
const serviceManager = personOf(319001)!
const farManager = personOf(321001)!
const farInspector = personOf(321002)!
/**
 * This person belongs to firm 5100, which holds contract 7101, and the next one to 5300 with
 * contract 7102. An order that names a contract goes to a person of the matching firm.
 */
const firm = personOf(510001)!
const secondFirm = personOf(530001)!

const adverts = '经营部日常广告媒体巡查'
const cabinets = '经营部配电柜巡查'

/**
 * Follows the links from station to department to unit: 41001 leads to 3110 and then to 3100,
 * which fills the company fields. A station id that organisation doesn't know makes this throw.
 */
function placeOf(stationId: number) {
  const station = stations.find(each => each.stationId === stationId)!
  const { deptId, deptName } = departments.find(each => each.deptId === station.deptId)!
  const unit = unitOf(deptId)!
  return { companyId: unit.deptId, companyName: unit.deptName, deptId, deptName, stationId, stationName: station.stationName }
}

/**
 * Plays the orders one after another against the given books. Each paragraph sets the clock with
 * on and then calls the step that happens at that moment, so the clock has to be set first. The
 * variables order and daily are reused and refer to the latest report assigned to them. The step
 * at which a paragraph stops decides the state its order is left in, so adding or removing a step
 * changes what the samples show.
 */
export function fillOrders(books: Books & { setTime(time?: Date): void }) {
  /** Sets the clock for the following steps, but never to a future time. */
  function on(daysAgo: number, time: string) {
    const [hours, minutes] = time.split(':').map(Number)
    const date = new Date()
    // A day number below 1 rolls back into earlier months, so this also works for 410 days.
    date.setDate(date.getDate() - daysAgo)
    date.setHours(hours!, minutes!, 0, 0)
    // When filled at 07:00, a step meant for 08:20 today gets 07:00, and so does the next one
    // meant for 08:55.
    books.setTime(new Date(Math.min(date.getTime(), Date.now())))
  }

  // Captions are numbered only when there are several: a single picture keeps the caption as it
  // is, while three end in 1, 2 and 3.
  const pictures = (caption: string, count = 1) =>
    Array.from({ length: count }, (_, index) => books.picture(count > 1 ? `${caption} ${index + 1}` : caption))

  // The fields in more come last and replace the defaults whole, so an empty ledUrls leaves no
  // such pictures. The default address is in 云州, which is why the reports from 41004 bring their
  // own.
  function inspect(person: typeof inspector, stationId: number, reviewer: typeof inspector, more: Partial<DailyReport> = {}): DailyOrder {
    const place = placeOf(stationId)
    return submitDaily(books, person, {
      ...place,
      reviewerId: reviewer.id,
      reviewerName: reviewer.name,
      address: `云州市高铁新区迎宾大道1号${place.stationName}`,
      workType: adverts,
      isCheckOk: 1,
      ledUrls: pictures(`${place.stationName} LED大屏`, 2),
      roomUrls: pictures(`${place.stationName} 候车室`, 3),
      platformUrls: pictures(`${place.stationName} 站台层`, 2),
      ...more
    })
  }

  // reportFlag is false unless more changes it, and such reports continue with the close-out
  // steps. The one further down that sets it to true is settled by reviewDaily instead.
  const otherCase = (otherType: string, mediaNum: string, more: Partial<DailyReport> = {}): Partial<DailyReport> => ({
    otherType, mediaNum, reportFlag: false, otherUrls: pictures(`${mediaNum} ${otherType}`, 2), ...more
  })

  // Only the small type is passed in, and the main type and both codes are found through it: 空开损坏
  // leads to 126 and 1262. The description code isn't compared with the remark, so the two have to
  // agree by hand, as 2221 does with 显示异常——花屏.
  function fault(
    person: typeof inspector, stationId: number, reviewer: typeof inspector,
    smallType: string, remark: string, faultPhenomenonId: number, deviceCode: string, more: Partial<FaultReport> = {}
  ): FaultOrder {
    const mainType = faultTypes.find(type => type.children.some(child => child.dictValue === smallType))!
    return reportFault(books, person, {
      ...placeOf(stationId),
      reviewerId: reviewer.id,
      reviewerName: reviewer.name,
      deviceCode,
      faultBigTypeDicId: mainType.dictCode,
      faultBigTypeDicValue: mainType.dictValue,
      faultSmallTypeDicId: mainType.children.find(child => child.dictValue === smallType)!.dictCode,
      faultSmallTypeDicValue: smallType,
      faultPhenomenonId,
      remark,
      faultUrls: pictures(`${deviceCode} ${smallType}`, 2),
      ...more
    })
  }

  // Two ready choices for who does the repair, used by the approver or the engineer. Only the
  // second has a contractId, the field by which repair finds the prices.
  const inWarranty = { reviewerId: firm.id, reviewerName: firm.name, warrantyExpiration: 0 }
  const underContract = { reviewerId: firm.id, reviewerName: firm.name, warrantyExpiration: 1, contractId: 7101 }

  // A given choice replaces the default as a whole instead of being merged with it. So one with
  // just warrantyExpiration 2 and engFullUserId names an engineer but no firm.
  const approve = (order: FaultOrder, by = manager, choice: object = inWarranty) =>
    approveFault(books, by, { faultOrderId: order.id, ...choice })
  // Here too, a given choice replaces the whole default: passing underContract or inWarranty sends
  // no handleType. In the calls below it is sent for damaged pictures only.
  const dispose = (order: FaultOrder, by = engineer, choice: Partial<Disposal> = { ...inWarranty, handleType: 2 }) =>
    engineerFault(books, by, { faultOrderId: order.id, resultJson: { attitude: 1 }, ...choice })

  // onSite names the person for the site check, so the check that follows has to be made by the
  // same one. Quantities are strings, '2' for labour and '1' for each other price: contract 7102
  // gives 2, 1 and 1. An order without a contract gets an empty list.
  function repair(order: FaultOrder, faultReason: string, fixResult: string, by = firm, onSite = protector, timeoutReason = '') {
    reportWork(books, by, {
      faultOrderId: order.id,
      faultReason,
      fixResult,
      timeoutReason,
      operationCompany: deptNameOf(by),
      operator: by.name,
      beforeFixUrls: pictures(`${order.deviceCode} 修复前`),
      afterFixUrls: pictures(`${order.deviceCode} 修复后`, 2),
      mediaWblxVOList: (contractOf(order.contractId)?.prices ?? []).map((price, index) => ({ ...price, formValue: index ? '1' : '2' })),
      worksiteUserId: onSite.id
    })
  }

  // By default the site check finds no problems. A check with findings overrides both fields, with
  // worksiteStatus 2 and a filled problemList.
  const check = (order: FaultOrder, by = protector, more: object = {}) =>
    checkSite(books, by, { orderId: order.id, worksiteStatus: 1, problemList: [], ...more })
  // The attitude '1' goes with consent. One call below sends '0', together with a request to
  // continue the repair.
  const confirm = (order: FaultOrder, remark = '现场已恢复，同意办结', attitude = '1', by = manager) =>
    confirmFault(books, by, { faultOrderId: order.id, resultJson: { remark, attitude } })

  // Completed long ago

  on(410, '09:12')
  // The plain course of a repair: report, approval, work, site check and confirmation, here with
  // the default people throughout. The device code has to be one that sampleMedia creates, and
  // YZN-HD-011 is, because that spot has 46 media.
  let order = fault(inspector, 41001, manager, '平面灯箱故障', '整箱不亮', 211, 'YZN-HD-011')
  on(409, '10:30'); approve(order)
  on(407, '14:05'); repair(order, '灯箱电源老化', '更换电源后恢复照明')
  on(407, '16:40'); check(order)
  on(406, '09:00'); confirm(order)

  on(210, '08:40')
  let daily = inspect(farInspector, 41004, farManager, { address: '澜江市滨江路18号澜江站' })
  on(210, '17:20'); reviewDaily(books, farManager, daily.id, true, '情况属实')

  on(150, '11:25')
  order = fault(farInspector, 41004, farManager, 'LCD刷屏机故障', '显示异常——花屏', 2221, 'LJ-DN-004')
  // Contract 7103 belongs to firm 5200, so the order goes to 520001 instead of the default firm.
  on(149, '09:10'); approve(order, farManager, { reviewerId: 520001, warrantyExpiration: 1, contractId: 7103 })
  // The work comes six days after the approval, so a reason for the delay is passed. The other
  // repairs leave it blank.
  on(143, '15:00'); repair(order, '主控板受潮', '更换主控板并加装防潮罩', personOf(520001)!, farInspector, '备件采购延期两日')
  on(143, '17:30'); check(order, farInspector)
  on(142, '10:00'); confirm(order, '同意', '1', farManager)

  on(95, '09:50')
  // The full close-out: the manager passes the case to the salesman, who reports the result with
  // WAIT_CANCELA_AGEN, and the manager then decides. Later samples stop this chain at earlier
  // points or end it with a refusal.
  daily = inspect(inspector, 41002, manager, otherCase('设备移位', 'YZX-HD-002', { influencePublishResultFlag: true }))
  on(94, '08:30'); passCloseOut(books, manager, daily.id, salesman.id)
  on(92, '10:15'); closeOut(books, salesman, daily.id, pictures('YZX-HD-002 已复位'), '设备已移回原位并固定', 'WAIT_CANCELA_AGEN')
  on(92, '14:00'); decideCloseOut(books, manager, daily.id, true, '同意销号')

  on(72, '09:05')
  // A damaged picture takes a different way. The manager names the engineer as reviewer, and after
  // dispose with handleType 1 the order goes straight to confirm, without repair or site check.
  order = fault(secondInspector, 41001, manager, '灯箱画布破损', '画面破损——破损面积10%至50%', 2722, 'YZN-P2-004')
  on(71, '09:30'); approve(order, manager, { reviewerId: engineer.id, engFullUserId: engineer.id })
  on(70, '10:00'); dispose(order, engineer, { handleType: 1, costType: 1 })
  on(68, '15:45'); confirm(order, '新画面已上刊')

  // The last two months

  on(48, '08:55')
  // The three usual picture lists are emptied explicitly, because inspect would otherwise fill
  // them with its defaults.
  daily = inspect(thirdParty, 41001, manager, {
    workType: '客运车站共享充电宝日常巡查', ledUrls: [], roomUrls: [], platformUrls: [],
    powerBankUrls: pictures('云州南站 充电宝柜机', 3), extinguisherUrls: pictures('云州南站 灭火器', 2)
  })
  on(48, '16:10'); reviewDaily(books, manager, daily.id, true, '')

  on(40, '13:20')
  order = fault(inspector, 41003, stationManager, '滚动灯箱故障', '局部不亮——上部不亮', 2121, 'YZ-HD-003')
  on(39, '08:50'); approve(order, stationManager, { reviewerId: secondFirm.id, warrantyExpiration: 1, contractId: 7102 })
  on(38, '10:20'); repair(order, '灯管损坏', '更换LED光源3米', secondFirm, stationProtector)
  // The values '1' and '12' come from the first two levels of evaluationTree, and the third isn't
  // given at this point. The problem doesn't keep the order from being confirmed the next day.
  on(38, '15:30'); check(order, stationProtector, {
    worksiteStatus: 2,
    problemList: [{
      evaluationCategoryLable: '安全防护', evaluationCategoryValue: '1',
      evaluationCategoryItemLable: '未佩戴防护用品', evaluationCategoryItemValue: '12',
      remark: '登高作业人员未系安全带，已现场制止并要求整改。', url: pictures('云州站 登高作业', 2)
    }]
  })
  on(37, '09:00'); confirm(order, '同意，安全问题另行处理', '1', stationManager)

  on(30, '10:10')
  daily = inspect(secondInspector, 41001, manager, { workType: `${adverts},${cabinets}`, electricUrls: pictures('云州南站 配电柜', 9) })
  on(30, '15:00'); reviewDaily(books, manager, daily.id, true, '照片齐全')

  on(21, '09:30')
  daily = inspect(inspector, 41001, manager, { isCheckOk: 0 })
  // workOrderId ties the fault to the inspection submitted just before it, so that report has to
  // come first. Both get the same time.
  order = fault(inspector, 41001, manager, '空开损坏', '空开烧毁——3号柜Q7', 255, '云州南站3号配电柜', { workOrderId: daily.id })
  on(20, '08:45'); approve(order, manager, underContract)
  on(19, '14:20'); repair(order, '回路过载导致空开烧毁', '更换空开并重新分配负载')
  on(19, '17:05'); check(order)
  on(18, '09:15'); confirm(order)

  on(16, '10:40')
  daily = inspect(inspector, 41002, manager, otherCase('其他', 'YZX-HD-004', { otherRemark: '灯箱前堆放施工材料，影响旅客观看。' }))
  // Here the manager settles the case alone: the status is CHECKING, and neither passCloseOut nor
  // decideCloseOut is called.
  on(15, '09:00'); closeOut(books, manager, daily.id, pictures('YZX-HD-004 已清理'), '已联系车站清走材料', 'CHECKING')

  on(14, '09:00')
  order = fault(inspector, 41001, manager, 'LCD刷屏机故障', '黑屏', 221, 'YZN-DN-002')
  // With warrantyExpiration 2 the manager leaves the choice of firm to the engineer. The engineer
  // then picks a contract, and the head agrees through leadFault before the repair starts.
  on(13, '09:30'); approve(order, manager, { warrantyExpiration: 2, engFullUserId: engineer.id })
  on(12, '10:00'); dispose(order, engineer, underContract)
  on(11, '16:20'); leadFault(books, head, { faultOrderId: order.id, resultJson: { remark: '同意按合同派工', attitude: '1' } })
  on(9, '14:00'); repair(order, '屏体电源板烧毁', '更换电源板')
  on(9, '16:30'); check(order)
  on(8, '09:20'); confirm(order)

  on(12, '14:15')
  daily = inspect(inspector, 41001, manager, otherCase('画面遮挡', 'YZN-HX-002', { reportFlag: true }))
  on(12, '17:40'); reviewDaily(books, manager, daily.id, true, '已提报，持续跟进')

  // In progress

  on(11, '09:25')
  order = fault(inspector, 41001, manager, '大屏信息屏故障', '显示异常——局部坏点', 2223, 'YZN-DT-002')
  on(10, '10:00'); approve(order, manager, underContract)
  on(9, '09:40'); repair(order, '模组连接线松动', '重新插接连接线')
  on(9, '11:30'); check(order)
  // Each step has been taken, but the manager refuses with '0', so the order still counts as in
  // progress.
  on(8, '15:20'); confirm(order, '左下角仍有坏点，请继续维修', '0')

  // The clock goes back here, from 8 to 9 days ago. Times rise within each order, but not from one
  // order to the next.
  on(9, '08:35')
  order = fault(secondInspector, 41002, manager, '挂幅灯箱故障', '灯光闪烁', 213, 'YZX-HX-003')
  on(8, '09:10'); approve(order, manager, underContract)

  on(8, '10:05')
  order = fault(inspector, 41002, manager, '看牌故障', '箱体损坏——右下角边框开裂，存在脱落风险', 214, 'YZX-HD-001')
  on(7, '09:20'); approve(order, manager, { warrantyExpiration: 2, engFullUserId: engineer.id })
  // Stops before leadFault: the contract has been chosen, and the head hasn't agreed yet.
  on(6, '14:50'); dispose(order, engineer, underContract)

  on(7, '15:30')
  daily = inspect(secondInspector, 41002, manager, otherCase('画面遮挡', 'YZX-HD-003', { influencePublishResultFlag: true }))
  on(6, '08:40'); passCloseOut(books, manager, daily.id, salesman.id)
  on(5, '10:30'); closeOut(books, salesman, daily.id, pictures('YZX-HD-003 处理后'), '已移开遮挡物', 'WAIT_CANCELA_AGEN')
  // The false refuses the close-out, in contrast to the completed case above that has the same
  // steps.
  on(4, '09:15'); decideCloseOut(books, manager, daily.id, false, '照片仍可见遮挡，请重新处理后拍照')

  on(6, '09:00')
  // The three numbers follow the order of the parts of description 253, so 236 is phase A, 198
  // phase B and 221 phase C.
  order = fault(inspector, 41002, manager, '三相电压异常', '三相电压不平衡——236——198——221', 253, '云州西站1号配电柜')
  on(5, '10:10'); approve(order, manager, underContract)
  on(4, '13:30'); repair(order, '零线接触不良', '紧固零线端子，复测三相电压正常')

  on(6, '11:45')
  order = fault(secondInspector, 41001, manager, '防撞条破损', '画面脱落', 271, 'YZN-DN-007')
  on(5, '09:30'); approve(order, manager, { reviewerId: engineer.id, engFullUserId: engineer.id })
  on(4, '10:45'); dispose(order, engineer, { handleType: 1, costType: 2 })

  on(5, '08:50')
  order = fault(inspector, 41001, manager, '站铭牌故障', '局部不亮——左侧不亮', 2123, 'YZN-P1-002')
  on(4, '09:00'); approve(order)
  on(3, '10:20'); repair(order, '驱动电源故障', '更换驱动电源')
  on(3, '11:50'); check(order, protector, {
    worksiteStatus: 2,
    problemList: [{
      evaluationCategoryLable: '现场管理', evaluationCategoryValue: '3',
      evaluationCategoryItemLable: '作业后未清理现场', evaluationCategoryItemValue: '31',
      remark: '作业结束后在站台遗留包装纸箱，已通知清理。', url: pictures('云州南站 1号站台遗留包装箱')
    }, {
      evaluationCategoryLable: '安全防护', evaluationCategoryValue: '1',
      evaluationCategoryItemLable: '未设置作业围挡', evaluationCategoryItemValue: '11',
      remark: '站台作业未设置围挡，旅客从梯下穿行。', url: pictures('云州南站 1号站台作业', 3)
    }]
  })

  on(4, '16:05')
  daily = inspect(inspector, 41001, manager, otherCase('设备外接', 'YZN-HX-005', { otherRemark: '商户从灯箱私接电源用于临时展台。' }))
  on(3, '08:40'); passCloseOut(books, manager, daily.id, salesman.id)
  // Stops before decideCloseOut, so the manager still has to decide.
  on(2, '15:10'); closeOut(books, salesman, daily.id, pictures('YZN-HX-005 已拆除接线', 2), '已拆除私接线路并告知商户', 'WAIT_CANCELA_AGEN')

  on(4, '09:35')
  order = fault(inspector, 41002, manager, '玻璃贴画面破损', '画面破损——破损面积小于10%', 2721, 'YZX-HX-002')
  on(3, '10:00'); approve(order, manager, { reviewerId: engineer.id, engFullUserId: engineer.id })
  // Relies on the default choice: this damaged picture goes to the firm under warranty with
  // handleType 2, while the two disposed of above have 1.
  on(2, '09:20'); dispose(order)

  on(3, '09:10')
  order = fault(secondInspector, 41002, manager, '展位设备故障', '整箱不亮', 211, 'YZX-HD-002')
  on(2, '10:30'); approve(order, manager, { warrantyExpiration: 2, engFullUserId: engineer.id })
  on(1, '11:00'); dispose(order, engineer, inWarranty)

  on(3, '14:40')
  order = fault(inspector, 41002, manager, '黑豆灯箱故障', '灯光闪烁', 213, 'YZX-HX-006')
  on(2, '09:50'); approve(order)
  on(1, '13:15'); repair(order, '接线端子氧化', '清理端子并重新压接')

  on(3, '16:20')
  inspect(farInspector, 41004, farManager, { address: '澜江市滨江路18号澜江站' })
  // No on call comes between, so this fault has the same time as the inspection above.
  fault(personOf(341002)!, 41006, personOf(341001)!, '平面灯箱故障',
    '箱体损坏——灯箱右下角玻璃面板开裂约三十厘米，已用警示带临时围挡并安排人员值守，需尽快更换', 214, 'NYB-P2-009')

  on(2, '08:30')
  order = fault(secondInspector, 41002, manager, '充电桩故障', '无法开机', 223, '')
  on(1, '09:40'); approve(order)

  on(2, '10:50')
  daily = inspect(secondInspector, 41002, manager, otherCase('设备移位', 'YZX-HD-004'))
  // Stops one step earlier than the case above: the salesman has it but hasn't reported a result.
  on(1, '08:50'); passCloseOut(books, manager, daily.id, salesman.id)

  on(2, '13:05')
  daily = inspect(inspector, 41002, manager, { ledUrls: [], roomUrls: pictures('云州西站 候车室') })
  on(1, '09:05'); reviewDaily(books, manager, daily.id, false, '缺少LED大屏和站台层照片，请重新巡检')

  on(2, '15:15')
  order = fault(inspector, 41002, manager, '灯箱画面不符', '画面与合同不符——到期画面未更换', 273, 'YZX-HX-001')
  on(1, '10:10'); approve(order, manager, { reviewerId: engineer.id, engFullUserId: engineer.id })

  on(2, '16:30')
  order = fault(inspector, 41002, manager, '滚动灯箱故障', '箱体损坏——滚轴卡死，画面停在两幅之间', 214, 'YZX-HX-004')
  on(1, '10:25'); approve(order, manager, { warrantyExpiration: 2, engFullUserId: engineer.id })

  on(2, '17:10')
  order = fault(stationSalesman, 41003, stationManager, '平面灯箱故障', '整箱不亮', 211, 'YZ-P1-006')
  // Assigned to the second engineer, who isn't among the sample users. The sample user for
  // engineers is 318002.
  on(1, '11:20'); approve(order, stationManager, { warrantyExpiration: 2, engFullUserId: secondEngineer.id })

  on(1, '08:45')
  inspect(inspector, 41001, manager, { isCheckOk: 0 })

  on(1, '09:55')
  fault(secondInspector, 41001, manager, '座椅垫画面破损', '画面破损——破损面积大于50%', 2723, 'YZN-HX-004')

  on(1, '14:25')
  inspect(secondInspector, 41001, manager, otherCase('画面遮挡', 'YZN-HD-008', { influencePublishResultFlag: true }))

  on(1, '15:50')
  inspect(inspector, 41001, serviceManager, { workType: `${adverts},分公司职能部门抽查` })

  on(0, '08:20')
  inspect(secondInspector, 41001, manager, {
    workType: `${adverts},${cabinets},各级干部履职督查`,
    electricUrls: pictures('云州南站 配电柜', 2), tableUrls: pictures('云州南站 展位', 10)
  })

  on(0, '08:55')
  fault(inspector, 41001, manager, '平面灯箱故障', '局部不亮——右侧不亮', 2124, 'YZN-HD-005')

  // One problem has already been evaluated.
  Object.assign(books.problems.at(-1)!, {
    status: 2, statusDesc: '已判断', evaluationItemLable: '安全带', evaluationItemValue: '122'
  })

  // Called without a time once the steps are done. Otherwise the time set by the last on call
  // would stay in force.
  books.setTime()
  // Copies of completed orders have been read.
  for (const notice of books.notices) {
    // Daily and fault orders are searched together, daily ones first, so this relies on an id not
    // occurring in both lists.
    const about = [...books.dailyOrders, ...books.faultOrders].find(each => each.id === notice.orderId)
    // A notice stays unread if its order has no outcome yet or can't be found.
    notice.read = !!about?.outcome
  }
}
