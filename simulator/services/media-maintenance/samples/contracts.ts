/*
 * Builds a few sample maintenance contracts when the module loads and offers them in two ways:
 * contractOf finds one by id, and contractTree lists them with the firm's people as children.
 * Names and people come from organisation, so a contract's firm needs at least one person there,
 * or loading fails.
 */
import { deptNameOf, peopleOf, type Person } from './organisation'

export interface Contract {
  id: number
  contractNo: string
  contractName: string
  /** The maintenance firm under contract. */
  customerName: string
  firmId: number
  prices: { id: number; contractId: number; dicValue: string; dicTypeRemark: string }[]
}

const year = new Date().getFullYear()

/**
 * The last three digits of the id end the contract number, so 7101 gives 101. Price ids are ten
 * times the contract id plus the index, such as 71010 to 71014, which leaves room for ten prices.
 */
const contract = (id: number, firmId: number, place: string, prices: [name: string, unit: string][]): Contract => ({
  id,
  contractNo: `MTWB-${year}-${String(id).slice(-3)}`,
  contractName: `${place}媒体设备年度维保合同（${year}年）`,
  customerName: deptNameOf(peopleOf(firmId)[0]!),
  firmId,
  prices: prices.map(([dicValue, dicTypeRemark], index) => ({
    id: id * 10 + index, contractId: id, dicValue, dicTypeRemark
  }))
})

/**
 * Labour stays first in each price list, because repair in orders.ts enters 2 for the first price
 * and 1 for the others.
 */
const labour: [string, string] = ['人工', '人日']

const contracts = [
  contract(7101, 5100, '云州片区车站', [labour, ['漏电保护开关', '个'], ['LED恒压电源', '台'], ['LED光源', '米'], ['登高车租赁', '']]),
  contract(7102, 5300, '云州站候车大厅及站台层', [labour, ['LED光源', '米'], ['灯箱画布', '平方米']]),
  contract(7103, 5200, '澜江片区车站', [labour, ['漏电保护开关', '个'], ['LED恒压电源', '台']])
]

export const contractOf = (id: unknown) => contracts.find(each => each.id === Number(id))

export const labourName = labour[0]

const asChoice = (person: Person) => ({ id: person.id, label: person.name })

/** The contracts, each with the people who can be sent under it. */
export const contractTree = () => contracts.map(({ id, contractName, contractNo, customerName, firmId }) => {
  const contractInfoResultVO = { id, contractName, contractNo, customerName }
  return {
    id,
    label: customerName,
    contractInfoResultVO,
    children: peopleOf(firmId).map(person => ({ ...asChoice(person), contractInfoResultVO }))
  }
})
