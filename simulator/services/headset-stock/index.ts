/**
 * Headsets that are received into stock and sent out to trains, each identified by its serial number.
 *
 * Within each kind of document, a serial number can be used only once.
 */
import type { DocumentPage, DocumentQuery, StockDocument, Submission } from '@/apps/headset-stock/documents'
import { person } from '../../railway/people'
import { matches, matchesFilter, paged, post, refuse, type Service } from '../../framework'
import { fresh, goneOut, samples, serialNumber, splitLine } from './samples'

/**
 * The order must match the ledgers in routes, which take their permission by position. The
 * receiver's single permission is also picked by index.
 */
const rights = ['purchase_inbound', 'return_inbound', 'allocate_outbound', 'sudden_outbound'].map(name => `assistant:headset_stock:${name}`)

interface Ledger {
  /** The prefix of the endpoints that list and submit documents. */
  call: string
  list: 'List' | 'billList'
  documents: StockDocument[]
  /**
   * Decides two things: whether a document can be submitted, and whether its serial numbers count
   * as used at the start.
   */
  isOpen: (document: StockDocument) => boolean
  /** Stores a submitted document with the serial numbers of each line. */
  close: (document: StockDocument, codes: string[][]) => void
}

/**
 * A split row has a single lotnumber, other lines have a list, and an unscanned line has neither
 * and adds nothing. flatMap accepts both forms.
 */
const codesOf = ({ itemList = [] }: StockDocument) => itemList.flatMap(({ lotnumber, lotnumbers }) => lotnumber ?? lotnumbers ?? [])
/**
 * Any state other than 'A' counts as closed, so 'B' and 'C' are treated alike.
 */
const wasOpen = ({ billstatus }: StockDocument) => billstatus === 'A'
const sendOut = {
  isOpen: ({ isOut }: StockDocument) => !isOut,
  close(document: StockDocument, codes: string[][]) {
    document.isOut = true
    // Codes are matched to lines by position, not by the id sent with them, so a submission must
    // list its materials in the document's order.
    document.itemList!.forEach((line, index) => (line.lotnumbers = codes[index]))
  }
}

const service: Service = {
  path: '/orderingfood/kinddeePos',
  users: [
    { token: 'headset-keeper', role: '耳机仓库管理员', does: '采购和退库的耳机入库，调拨和突发补货的耳机出库', user: person('姚敏'), permissions: rights },
    { token: 'headset-receiver', role: '退库验收员', does: '只办理退库入库', user: person('孔令辉'), permissions: [rights[1]!] },
    { token: 'headset-trainee', role: '实习生', does: '看看没有权限时的样子', user: person('刘洋'), permissions: [] }
  ],
  codes: [
    ...fresh.map((text, index) => ({ label: `新耳机 ${index + 1}`, text })),
    ...goneOut.map((text, index) => ({ label: `第一张退库单的耳机 ${index + 1}`, text })),
    { label: '已入库的耳机', text: serialNumber(1) },
    { label: '包装盒上的商品码（太短）', text: '6937241805116' },
    { label: '带横线的资产码', text: 'ZC-2027-0105-0042' }
  ],
  routes({ samplePicture }) {
    // The handlers below change these documents in place, so a later list request shows what was
    // submitted.
    const { purchases, returns, allocations, replenishments } = samples(samplePicture)
    const ledgers: Ledger[] = [
      {
        call: 'bosePurin', list: 'billList', documents: purchases, isOpen: wasOpen,
        // Receiving replaces each line with one row per serial number. A line with two codes
        // becomes two rows of quantity 1.
        close(document, codes) {
          document.billstatus = 'C'
          document.itemList = document.itemList!.flatMap((line, index) => splitLine(line, codes[index]!))
        }
      },
      { call: 'boseTransin', list: 'billList', documents: returns, isOpen: wasOpen, close: document => Object.assign(document, { billstatus: 'B', boseSubmitState: 'B' }) },
      { call: 'boseRequirapply', list: 'billList', documents: allocations, ...sendOut },
      { call: 'boseTransapply', list: 'List', documents: replenishments, ...sendOut }
    ]

    return ledgers.flatMap(({ call, list, documents, isOpen, close }, place) => {
      // Only closed documents fill the set. Open returns already carry the numbers they expect,
      // and counting those as used would make their own submission fail. Each ledger has its own
      // set, so a headset can be received in one and sent out in another.
      const used = new Set(documents.filter(document => !isOpen(document)).flatMap(codesOf))
      return [
        post<DocumentQuery, DocumentPage>(`/${call}${list}`, rights[place]!, ({ trainDate, routingName, ...paging }) =>
          paged(documents.filter(document => matchesFilter(trainDate, document.trainDate) && matches(routingName, document.routingName)), paging)),

        post<Submission>(`/${call}${list.replace('List', 'Submit')}`, rights[place]!, ({ employeeId, billno, materialList }) => {
          if (!employeeId || !materialList?.length) refuse('提交信息不完整，请重新登录后再提交')
          const document = documents.find(document => document.billno === billno) ?? refuse('单据不存在')
          if (!isOpen(document)) refuse('单据已提交，请勿重复提交')
          // One list of codes per material line is kept for close, while the checks need them all
          // in one flat list.
          const codes = materialList.map(({ lotnumbers }) => lotnumbers)
          const all = codes.flat()
          // Finds a code that an earlier submission used or that occurs twice in this one. In a,
          // b, a the last item has index 2 but indexOf gives 0, so it counts as a repeat.
          const again = all.find((code, index) => used.has(code) || all.indexOf(code) < index)
          if (again) refuse(`序列号${again}已被使用，请核对后重新扫码`)
          // Codes are recorded only after every check has passed, so a refused submission uses up
          // no numbers and can be corrected and sent again.
          all.forEach(code => used.add(code))
          close(document, codes)
        })
      ]
    })
  }
}

export default service
