/** Stock documents of the onboard headsets, as the service sends them. */
type Id = number | string

export interface StockDocument {
  billno: string
  /** Only for purchases and returns. */
  billstatus?: 'A' | 'B' | 'C'
  /** Only for returns. If missing, the return has not been submitted. */
  boseSubmitState?: 'A' | 'B'
  /** Only for outbound documents. */
  isOut?: boolean
  supplierName?: string
  warehouseName?: string
  /** "2024-05-01", like `trainDate`. */
  biztime?: string
  trainDate?: string
  routingName?: string
  itemList?: Line[]
}

/** A number of headsets of one model. In a submitted purchase, a single headset. */
export interface Line {
  id?: Id
  materialNumber?: string
  materialName?: string
  qty?: Id
  /** The warehouse that a purchase goes to. */
  warehouseName?: string
  /** A picture's URL. */
  picturefield?: string
  /** The serial number of a single headset. */
  lotnumber?: string
  /** The serial numbers scanned so far. In the list of returns, those that went out. */
  lotnumbers?: string[]
  /** Only in an opened return: the serial numbers that went out. */
  originalLotnumbers?: string[]
  /** How many of `originalLotnumbers` have come back. */
  auditQty?: number
}

export interface Filter {
  trainDate: string | null
  routingName: string | null
}

export interface DocumentQuery extends Filter {
  pageNum: number
  pageSize: number
  employeeId?: string
}

export interface DocumentPage {
  total: number
  list: StockDocument[]
}

export interface Submission {
  employeeId: string
  billno: string
  /** Each has only one of `id` and `materialNumber`, depending on the kind of document. */
  materialList: (Pick<Line, 'id' | 'materialNumber'> & { lotnumbers: string[] })[]
}
