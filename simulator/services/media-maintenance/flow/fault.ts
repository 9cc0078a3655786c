/**
 * The steps of a fault order. "→ 维保" stands for 等待维保单位维修 → 等待防护员确认 → 等待经营部经理确认 → 已完结,
 * or back to 等待维保单位维修 if rejected there.
 *   ordinary   等待经营部批准, warranty 0 or 1 → 维保
 *              warranty 2 → 等待工程部专职确认, who sends a firm under warranty 0 → 维保
 *                           or under a contract (warranty 1) → 等待工程部主管确认 → 维保
 *   image      等待经营部批准 → 等待工程部专职确认, handling 1 (a new poster) → 等待经营部经理确认 → 已完结
 *                                                handling 2 (an emergency repair) → 维保
 * Until the firm has reported, the engineer who dispatched the order can dispatch it again.
 */
import { warrantyTexts } from '@/apps/media-maintenance/orders'
import { dayText, momentText, refuse, type Id } from '../../../framework'
import {
  addCompletedStep, assignTo, completeStep, copyTo, copyToManagers, currentName, holderOf, orderOf, ownOrder, pendingStep, type Books, type FaultOrder, type OperationOrder
} from '../books'
import { contractOf, labourName } from '../samples/contracts'
import { pictureDamages } from '../samples/dictionaries'
import { deptNameOf, isFirm, maintenanceFirms, personOf, type Person } from '../samples/organisation'
import { agreed, faultReported, newOrder, placeOf, reviewerOf, type DailyReport, type Decision } from './daily'

/**
 * These texts are stored as each step's processName and compared as strings: the decision
 * functions below pass one to ownOrder, and inTime and handOver test for them. A changed text
 * would no longer match steps that are already stored.
 */
export const faultSteps = {
  approve: '等待经营部批准',
  engineer: '等待工程部专职确认',
  leader: '等待工程部主管确认',
  repair: '等待维保单位维修',
  protect: '等待防护员确认',
  confirm: '等待经营部经理确认'
}

/**
 * The costType sent by a screen counts from 1, so disposePicture subtracts 1: costType 2 reads
 * index 1, 分公司承担费用.
 */
const costBearers = ['客户承担费用', '分公司承担费用', '维保商承担费用']

/** Days until a maintenance firm has to be on site. */
const daysToEnter = 3

type Location = Pick<DailyReport, 'companyId' | 'companyName' | 'deptId' | 'deptName' | 'stationId' | 'stationName'>

/**
 * Arrives as a Partial, so reportFault checks the fields it can't do without and fills in defaults
 * for the others.
 */
export interface FaultReport extends Location {
  inspectDate: string
  reviewerId: Id
  reviewerName: string
  deviceCode: string
  mediaId: number | null
  faultBigTypeDicId: Id
  faultBigTypeDicValue: string
  faultSmallTypeDicId: Id
  faultSmallTypeDicValue: string
  faultPhenomenonId: Id
  remark: string
  faultUrls: string[]
  /**
   * The id of the inspection that found the fault. Left empty for a fault reported on its own.
   */
  workOrderId: Id
}

/** Who does the repair, and under which warranty. */
export interface Dispatch {
  /**
   * In setRepair this is the person at the maintenance firm. For an image order without an
   * engFullUserId, approveFault reads it as the engineer instead.
   */
  reviewerId: Id
  reviewerName: string
  /**
   * 0 or 1 picks the warranty of a repair. 2 is accepted by approveFault alone and passes the
   * choice on to engineering; setRepair refuses it.
   */
  warrantyExpiration: Id
  contractId: Id
}

/**
 * Creates a fault order and gives it to its reviewer for approval. All refusals come before
 * newOrder draws an id and before anything is stored, so a refused report leaves the books as they
 * were.
 */
export function reportFault(books: Books, person: Person, report: Partial<FaultReport>): FaultOrder {
  const reviewer = reviewerOf(report)
  const place = placeOf(report)
  if (!report.faultSmallTypeDicValue) refuse('请选择【故障小类】！')
  if (!report.remark) refuse('请选择【故障现象】！')
  // Without a workOrderId, Number gives NaN, which equals no id, so the fault simply has no
  // inspection. An id that was sent but matches nothing is refused next.
  const inspection = books.dailyOrders.find(order => order.id === Number(report.workOrderId))
  if (report.workOrderId && !inspection) refuse('关联的巡检工单不存在或已被删除！')
  // An inspection has at most one fault order. submitDaily looks for the same link to decide
  // whether an inspection still has to wait for its fault report.
  if (inspection && books.faultOrders.some(order => order.workOrderId === inspection.id)) {
    refuse('该巡检工单已提交故障单，请勿重复提交！')
  }

  const medium = books.media.find(each => each.mediaNum === report.deviceCode)
  const order: FaultOrder = {
    ...place,
    ...newOrder(books, person),
    workOrderId: inspection?.id ?? null,
    inspectDate: report.inspectDate || dayText(books.now()),
    reviewerId: reviewer.id,
    reviewerName: reviewer.name,
    deviceCode: report.deviceCode ?? '',
    mediaId: medium?.mediaId ?? null,
    faultBigTypeDicId: Number(report.faultBigTypeDicId),
    faultBigTypeDicValue: report.faultBigTypeDicValue ?? '',
    faultSmallTypeDicId: Number(report.faultSmallTypeDicId),
    faultSmallTypeDicValue: report.faultSmallTypeDicValue,
    faultPhenomenonId: Number(report.faultPhenomenonId),
    remark: report.remark,
    faultUrl: report.faultUrls ?? [],
    specialProcessFlag: pictureDamages.includes(report.faultSmallTypeDicValue),
    constructionCustomerName: medium?.constructionCustomerName ?? '',
    warrantyStartDate: medium?.warrantyStartDate ?? '',
    warrantyEndDate: medium?.warrantyEndDate ?? '',
    orderStatus: 'SUBMIT',
    warrantyExpiration: null,
    handleType: null,
    costType: null,
    contractId: null,
    engineerId: null,
    operatorId: null,
    isTimeout: 0,
    workDays: '',
    operationOrderId: null
  }
  // The fault's history begins with the inspection's first step. It is copied, so later changes to
  // the fault's step don't reach the inspection. faultReported then ends the inspection's wait,
  // and does nothing if the inspection isn't waiting at that step.
  if (inspection) {
    order.steps.push({ ...inspection.steps[0]! })
    faultReported(books, inspection)
  }
  addCompletedStep(books, order, '故障报修', 'SUBMIT', person)
  assignTo(books, order, faultSteps.approve, reviewer)
  books.faultOrders.unshift(order)
  copyToManagers(books, 'fault', order)
  return order
}

/** Stores who does the repair and under which warranty. Returns the text for that warranty. */
function setRepair(order: FaultOrder, choice: Partial<Dispatch>): string {
  // A missing warranty counts as 0, a repair without a contract.
  const warranty = Number(choice.warrantyExpiration ?? 0)
  const operator = personOf(choice.reviewerId)
  if (!operator || !isFirm(operator.deptId)) refuse('请选择【提交人】！')
  if (warranty !== 0 && warranty !== 1) refuse('请选择【审批意见】！')
  const contract = contractOf(choice.contractId)
  // Only warranty 1 needs a contract, and it must belong to the chosen person's firm. An unknown
  // contract gives undefined here, which differs from every deptId and is refused too, so contract
  // is certain to exist when its id is read below.
  if (warranty === 1 && contract?.firmId !== operator.deptId) refuse('请检查合同信息！')
  // Written only after all checks, so a refusal keeps the earlier choice. With warranty 0 any
  // contract that was sent is dropped and null is stored.
  Object.assign(order, {
    warrantyExpiration: warranty, contractId: warranty ? contract!.id : null, operatorId: operator.id
  })
  return warrantyTexts[warranty]
}

/**
 * Needs operatorId to be set, by setRepair now or in an earlier round. confirmFault relies on the
 * stored value to return a rejected repair to the same person.
 */
const sendFirm = (books: Books, order: FaultOrder) =>
  assignTo(books, order, faultSteps.repair, personOf(order.operatorId)!)

export interface Approval extends Dispatch {
  faultOrderId: Id
  remark: string
  engFullUserId: Id
}

/** The first decision, by the business department. */
export function approveFault(books: Books, person: Person, approval: Partial<Approval>) {
  const order = ownOrder(books.faultOrders, approval.faultOrderId, person, faultSteps.approve)
  // The engineer named by the screen. Only an image order may name the engineer through
  // reviewerId, because on an ordinary order that field holds the firm's person.
  const named = personOf(approval.engFullUserId) ?? (order.specialProcessFlag ? personOf(approval.reviewerId) : undefined)
  // An image order goes to engineering whatever warranty was sent; an ordinary one only with
  // warranty 2.
  const byEngineering = order.specialProcessFlag || Number(approval.warrantyExpiration) === 2
  // Direct dispatch to the firm. The status stays BUSINESS_APPROVE rather than ENGE_CONFIRM, so
  // mayRedispatch is false for such an order even if an engineer was named. The engineer's name is
  // still used in the firm's work report.
  if (!byEngineering) {
    const text = setRepair(order, approval)
    order.engineerId = named?.id ?? null
    order.orderStatus = 'BUSINESS_APPROVE'
    completeStep(books, order, 'BUSINESS_APPROVE', { remark: approval.remark || text, attitude: '1' })
    return sendFirm(books, order)
  }
  if (order.specialProcessFlag && !named) refuse('请选择【待审核人】！')
  // An ordinary order without a named engineer falls back to the holder of the post in the order's
  // company. An image order was refused above in that case.
  const engineer = named ?? holderOf(books, order.companyId, '工程部专职')
  const remark = approval.remark || (order.specialProcessFlag ? '' : warrantyTexts[2])
  // Warranty 2 marks an ordinary order as undecided until the engineer picks 0 or 1. An image
  // order has no warranty yet, since it may end in a new poster instead of a repair.
  Object.assign(order, {
    engineerId: engineer.id,
    orderStatus: 'BUSINESS_APPROVE',
    warrantyExpiration: order.specialProcessFlag ? null : 2
  })
  completeStep(books, order, 'BUSINESS_APPROVE', { remark, attitude: '1' })
  assignTo(books, order, faultSteps.engineer, engineer)
}

export interface Disposal extends Dispatch {
  faultOrderId: Id
  resultJson: Decision
  handleType: Id
  costType: Id
}

/** The engineer's decision: who does the repair or, for an image order, whether to replace the poster. */
export function engineerFault(books: Books, person: Person, disposal: Partial<Disposal>) {
  const order = ownOrder(books.faultOrders, disposal.faultOrderId, person, faultSteps.engineer)
  // A missing decision counts as agreement, because agreed defaults to 1. Only an attitude of 0,
  // as number or text, sends the order back for approval.
  if (!agreed(disposal.resultJson)) {
    completeStep(books, order, 'ENGE_CHECK', { remark: disposal.resultJson?.remark ?? '', attitude: '0' })
    return assignTo(books, order, faultSteps.approve, personOf(order.reviewerId)!)
  }
  if (order.specialProcessFlag) return disposePicture(books, person, order, disposal)

  // Replaces the provisional warranty 2 with 0 or 1. It runs before completeStep, so a refused
  // choice leaves the engineer's step pending.
  const remark = setRepair(order, disposal)
  completeStep(books, order, 'ENGE_CHECK', { remark, attitude: '1' })
  dispatch(books, order)
}

/** Sends the order to the chosen firm. Under a contract, the head of engineering has to agree first. */
function dispatch(books: Books, order: FaultOrder) {
  // Reads the warranty that setRepair has just stored, so setRepair has to run first. While the
  // head of engineering decides, the status is ENGE_CHECK, which keeps mayRedispatch false.
  if (order.warrantyExpiration === 1) {
    order.orderStatus = 'ENGE_CHECK'
    return assignTo(books, order, faultSteps.leader, holderOf(books, order.companyId, '工程部主管'))
  }
  // This status is what allows the engineer to withdraw the order later; the firm's report
  // replaces it.
  order.orderStatus = 'ENGE_CONFIRM'
  sendFirm(books, order)
}

/**
 * Completes the engineer's step for an image order in one of two ways: an emergency repair by a
 * firm, or a new poster, which involves no firm.
 */
function disposePicture(books: Books, person: Person, order: FaultOrder, disposal: Partial<Disposal>) {
  const poster = Number(disposal.handleType) === 1
  if (!poster) {
    const text = setRepair(order, disposal)
    const operator = personOf(order.operatorId)!
    Object.assign(order, { handleType: 2, costType: null, orderStatus: 'ENGE_CONFIRM' })
    completeStep(books, order, 'ENGE_CHECK', {
      specialFlag: true, attitude: '1', remark: text,
      处置方式: '应急处置', 审批意见: text, 维保单位: deptNameOf(operator), 提交人: operator.name
    })
    // Goes to the firm directly and not through dispatch, so even a repair under a contract skips
    // the head of engineering.
    return sendFirm(books, order)
  }
  // A missing costType gives NaN and 0 gives index -1. Both read undefined and are refused, as is
  // anything above 3.
  const bearer = costBearers[Number(disposal.costType) - 1]
  if (!bearer) refuse('请选择费用承担方！')
  const manager = holderOf(books, order.deptId, '经营部经理')
  Object.assign(order, { handleType: 1, costType: Number(disposal.costType), orderStatus: 'CHANGE_ADS_DONE' })
  completeStep(books, order, 'ENGE_CHECK', { specialFlag: true, attitude: '1', remark: bearer, 处置方式: '换刊处置', 费用承担: bearer })
  // Another mini-app handles the replacement; here its result appears at once.
  addCompletedStep(books, order, '换刊中', 'CHANGE_ADS', person)
  addCompletedStep(books, order, '换刊完成', 'CHANGE_ADS_DONE', person)
  // The record of the replacement, linked by faultOrderId. The fault's own pictures serve as the
  // "before" view; a generated one stands in if the report had none.
  books.posterChanges.push({
    faultOrderId: order.id,
    mediaNum: order.deviceCode,
    applyPerson: person.name,
    applyTime: momentText(books.now()),
    auditDept: order.deptName,
    auditDetail: `同意换刊，${bearer}`,
    installCompany: '云州恒光标识工程有限公司',
    paintingCompany: '云州彩境喷绘制作中心',
    beforeImageUrlList: order.faultUrl.length ? order.faultUrl : [books.picture(`${order.deviceCode} 换刊前`)],
    imageUrlList: [books.picture(`${order.deviceCode} 换刊后`)]
  })
  // The firm's repair and the check on site are skipped. operatorId is still null here, which is
  // why confirmFault can't return such an order.
  assignTo(books, order, faultSteps.confirm, manager)
}

export interface Verdict {
  faultOrderId: Id
  resultJson: Decision
}

/** The head of engineering accepts or rejects a repair under a contract. */
export function leadFault(books: Books, person: Person, { faultOrderId, resultJson }: Partial<Verdict>) {
  const order = ownOrder(books.faultOrders, faultOrderId, person, faultSteps.leader)
  const approve = agreed(resultJson)
  completeStep(books, order, 'LEADER_CHECK', { remark: resultJson?.remark ?? '', attitude: approve ? '1' : '0' })
  if (approve) {
    order.orderStatus = 'ENGE_CONFIRM'
    sendFirm(books, order)
  } else {
    // Restores what approveFault left behind, an undecided warranty without firm or contract, so
    // that the engineer chooses afresh.
    Object.assign(order, { warrantyExpiration: 2, contractId: null, operatorId: null })
    assignTo(books, order, faultSteps.engineer, personOf(order.engineerId)!)
  }
}

/** Whether the firm can still arrive in time. After its report: whether it did. */
export function inTime(books: Books, order: FaultOrder): boolean {
  const step = pendingStep(order)
  // Outside the repair step the stored result counts. It starts as 0, so an order that hasn't
  // reached a firm is in time.
  if (step?.processName !== faultSteps.repair) return order.isTimeout === 0
  // Finds where the latest unbroken run of repair steps began. With steps 批准, 维修, 维修 at indexes 0
  // to 2, where the last came from a hand-over within the firm, only index 1 qualifies, so handing
  // over doesn't restart the clock. A rejection or a new dispatch puts other steps in between and
  // starts a new run with its own three days.
  const arrived = order.steps.filter((each, index) =>
    each.processName === faultSteps.repair && order.steps[index - 1]?.processName !== faultSteps.repair).at(-1)!
  // The limit is inclusive: exactly 3 × 86,400,000 = 259,200,000 ms after arrival is still in
  // time.
  return books.now().getTime() - new Date(arrived.arrivedAt.replace(' ', 'T')).getTime() <= daysToEnter * 86_400_000
}

export interface WorkReport extends Omit<OperationOrder, 'id' | 'mediaWblxVOList'> {
  mediaWblxVOList: { dicValue?: string; formValue?: Id }[]
  /**
   * The person on site, who gets the order next for checkSite.
   */
  worksiteUserId: Id
}

/** The maintenance firm's report, to be confirmed by the person on site. */
export function reportWork(books: Books, person: Person, report: Partial<WorkReport>): number {
  const order = ownOrder(books.faultOrders, report.faultOrderId, person, faultSteps.repair)
  const protector = personOf(report.worksiteUserId)
  if (!report.faultReason) refuse('请填写【故障原因简述】！')
  if (!report.fixResult) refuse('请填写【故障处置结果】！')
  if (!protector) refuse('请填写【现场人员】！')
  // Must be worked out while the repair step is still pending. After completeStep, inTime would
  // return the stored isTimeout of an earlier round.
  const late = !inTime(books, order)
  if (late && !report.timeoutReason) refuse('已超过进场时限，请填写【超期进场原因】！')

  const manager = holderOf(books, order.deptId, '经营部经理')
  const prices = report.mediaWblxVOList ?? []
  const work: OperationOrder = {
    id: books.nextId(),
    faultOrderId: order.id,
    operationCompany: report.operationCompany ?? '',
    operator: report.operator ?? '',
    businessReviewerId: manager.id,
    businessReviewerName: manager.name,
    engineerReviewerName: personOf(order.engineerId)?.name ?? '',
    workDate: report.workDate || dayText(books.now()),
    faultReason: report.faultReason,
    fixResult: report.fixResult,
    beforeFixUrls: report.beforeFixUrls ?? [],
    afterFixUrls: report.afterFixUrls ?? [],
    timeoutReason: late ? report.timeoutReason! : '',
    mediaWblxVOList: prices,
    otherItems: report.otherItems ?? '',
    worksiteUserName: protector.name
  }
  books.operationOrders.push(work)
  // The price row for labour, if there is one, supplies the order's workDays, which checkSite may
  // overwrite.
  const labour = prices.find(price => price.dicValue === labourName)?.formValue
  completeStep(books, order, 'OPERATION_ORDER', { id: work.id })
  // Fixes the punctuality for good until another report. After a rejected repair, the new report
  // replaces operationOrderId; the earlier work order stays in the books but faultRecord no longer
  // shows it.
  Object.assign(order, {
    orderStatus: 'OPERATION_ORDER', operationOrderId: work.id, isTimeout: late ? 1 : 0,
    workDays: labour === undefined ? '' : String(labour)
  })
  assignTo(books, order, faultSteps.protect, protector)
  return work.id
}

export interface SiteCheck {
  orderId: Id
  workDate: string
  workDays: Id
  /**
   * 2 means that problems were found, and then problemList must not be empty.
   */
  worksiteStatus: Id
  problemList: {
    remark: string
    url: string[]
    evaluationCategoryLable: string
    evaluationCategoryValue: string
    evaluationCategoryItemLable: string
    evaluationCategoryItemValue: string
  }[]
}

/** The check by the person on site. Safety problems found wait for an evaluation. */
export function checkSite(books: Books, person: Person, check: Partial<SiteCheck>) {
  const order = ownOrder(books.faultOrders, check.orderId, person, faultSteps.protect)
  const found = check.problemList ?? []
  const hasProblems = Number(check.worksiteStatus) === 2
  if (hasProblems && !found.length) refuse('请填写【问题详情】！')
  const manager = holderOf(books, order.deptId, '经营部经理')
  // url is taken out because the stored record calls it urls and drops blank entries. The fields
  // set after the spread win over any of the same name sent by the screen.
  for (const { url, ...problem } of found) {
    books.problems.unshift({
      ...problem,
      id: books.nextId(),
      status: 1,
      statusDesc: '待判断',
      evaluationItemLable: '',
      evaluationItemValue: '',
      urls: url.filter(Boolean),
      stationName: order.stationName,
      deviceCode: order.deviceCode,
      createBy: person.name,
      createTime: momentText(books.now())
    })
  }
  completeStep(books, order, 'FIELD_STAFF_CHECK', {
    remark: hasProblems ? `现场作业出现问题（${found.length}项）` : '现场作业情况正常', attitude: '1'
  })
  order.orderStatus = 'FIELD_STAFF_CHECK'
  // A figure from the site replaces the one taken from the firm's labour row; an empty one leaves
  // it.
  if (check.workDays) order.workDays = String(check.workDays)
  assignTo(books, order, faultSteps.confirm, manager)
}

/** The business manager completes the order or returns it to the firm. */
export function confirmFault(books: Books, person: Person, { faultOrderId, resultJson }: Partial<Verdict>) {
  const order = ownOrder(books.faultOrders, faultOrderId, person, faultSteps.confirm)
  const approve = agreed(resultJson)
  // A poster order has no firm in operatorId, so sendFirm would have nobody to return it to.
  if (!approve && order.handleType === 1) refuse('换刊处置的工单不能驳回！')
  completeStep(books, order, 'BUSINESS_CONFIRM', { remark: resultJson?.remark ?? '', attitude: approve ? '1' : '0' })
  // After a rejection the same firm gets the order again, and BUSINESS_REJECT keeps the engineer
  // from redispatching it. After approval no step is assigned, so the order leaves the pending
  // lists.
  order.orderStatus = approve ? 'FINISH' : 'BUSINESS_REJECT'
  if (!approve) return sendFirm(books, order)
  order.outcome = '已完结'
  copyTo(books, 'fault', order.id, order.submitterId)
}

/** Whether this engineer may withdraw the order from the firm they sent it to. */
const mayRedispatch = (order: FaultOrder, person: Person) =>
  order.orderStatus === 'ENGE_CONFIRM' && order.engineerId === person.id && order.handleType !== 1

/** An image order returns to its engineer; any other is dispatched again directly. */
export function redispatchFault(books: Books, person: Person, choice: Partial<Dispatch & { id: Id }>) {
  // Uses orderOf and not ownOrder, because the pending step belongs to the firm and not to the
  // engineer. mayRedispatch is the check on the person instead.
  const order = orderOf(books.faultOrders, choice.id)
  if (!mayRedispatch(order, person)) refuse('该工单当前不能重新派单！')
  if (order.specialProcessFlag) {
    completeStep(books, order, 'ENGE_FALLBACK', { remark: `${person.name}撤回，重新派单`, attitude: '0' })
    // Clears the handling as well as the firm, so the engineer can now choose a new poster instead
    // of a repair.
    Object.assign(order, {
      orderStatus: 'BUSINESS_APPROVE', warrantyExpiration: null, contractId: null, operatorId: null, handleType: null
    })
    return assignTo(books, order, faultSteps.engineer, person)
  }
  // Comes before completeStep, so that a refused choice leaves the order with its present firm.
  // Through dispatch, a new choice under a contract needs the head of engineering again.
  const remark = setRepair(order, choice)
  completeStep(books, order, 'ENGE_FALLBACK', { remark: `${person.name}撤回，重新派单`, attitude: '0' })
  addCompletedStep(books, order, '工程部重新派单', 'ENGE_CHECK', person, { remark, attitude: '1' })
  dispatch(books, order)
}

/** The order as screens read it, from this person's view. */
export function faultRecord(books: Books, order: FaultOrder, person: Person) {
  const operator = personOf(order.operatorId)
  const { steps: _, ...fields } = order
  // isTimeout is worked out anew for each reading and overrides the stored value, so an order
  // waiting at the firm turns late without being changed.
  return {
    ...fields,
    faultOrderId: order.id,
    workType: order.faultSmallTypeDicValue,
    currentProcessName: currentName(order),
    processName: currentName(order),
    isTimeout: inTime(books, order) ? 0 : 1,
    // The firm's id, which filters the list of firms to this one.
    operator: operator ? String(operator.deptId) : '',
    operatorDeptName: maintenanceFirms.find(firm => firm.deptId === operator?.deptId)?.deptName ?? '',
    operatorName: operator?.name ?? '',
    engineerFallbackFlag: mayRedispatch(order, person) ? 1 : 0,
    operationOrder: books.operationOrders.find(work => work.id === order.operationOrderId) ?? null
  }
}
