/** A standard against which a meal may be weighed, in grams. */
export interface WeightStandard {
  productStandardId: number | string
  mainMaterial1: string
  /** Empty for a meal with one main ingredient. */
  mainMaterial2?: string | null
  main1WeightStd?: number | string | null
  main2WeightStd?: number | string | null
  totalWeightStd?: number | string | null
}

/** "1" complies, "0" does not. */
export type Verdict = '0' | '1'

/** A sampled meal and its weighing. */
export interface Material extends Partial<WeightStandard> {
  materialNumber?: string
  materialName?: string
  /** The address of the product's picture. */
  picturefield?: string
  /** "2024-05-01" */
  produceDate?: string
  /** Both are set once the sample has been assigned to a train. Then it can be weighed. */
  trainDate?: string
  routeName?: string
  isCompliance?: Verdict
  weightStdList?: WeightStandard[] | null
  main1Weight?: number | string
  main2Weight?: number | string
  totalWeight?: number | string
  otherIssue?: string
  /** The photos, each with its intranet and its internet address. */
  picture1?: string
  picture1Ext?: string
  picture2?: string
  picture2Ext?: string
  picture3?: string
  picture3Ext?: string
}

/** What one supplier delivered into one warehouse on one day. */
export interface Delivery {
  supplierNumber?: string
  supplierName?: string
  warehouseNumber?: string
  warehouseName?: string
  inDate?: string
}

export interface Batch extends Delivery {
  /** When the sample was drawn, for one that is still due. */
  sampleTime?: string
  /** When and by whom the weighing was submitted. */
  auditdate?: string
  auditor?: string
  materialList: Material[]
}

export interface Warehouse {
  warehouseNumber: string
  warehouseName: string
}

/** An entry in the log of drawn samples. */
export interface Sampling {
  warehouseName: string
  inDate: string
  createtime: string
  /** The result, as a text. */
  result: string
}

export const isReady = ({ trainDate, routeName }: Material): boolean => Boolean(trainDate && routeName)

export const batchKey = ({ supplierNumber, warehouseNumber, inDate, sampleTime, auditdate }: Batch): string =>
  [supplierNumber, warehouseNumber, inDate, auditdate || sampleTime].join('|')
