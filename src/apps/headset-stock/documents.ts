/** The stock documents of the onboard headsets, as their service tells them. */
type Id = number | string

export interface StockDocument {
  billno: string
  /** Of purchases and returns. */
  billstatus?: 'A' | 'B' | 'C'
  /** Of returns; one that has none is still to be submitted. */
  boseSubmitState?: 'A' | 'B'
  /** Of what goes out. */
  isOut?: boolean
  supplierName?: string
  warehouseName?: string
  /** "2024-05-01", as the train's day. */
  biztime?: string
  trainDate?: string
  routingName?: string
  itemList?: Line[]
}

/** So many headsets of one model. Of a purchase that has been submitted, it is a single one. */
export interface Line {
  id?: Id
  materialNumber?: string
  materialName?: string
  qty?: Id
  /** Where a purchase is put. */
  warehouseName?: string
  /** The address of a picture. */
  picturefield?: string
  /** The serial number of a single headset. */
  lotnumber?: string
  /** The serial numbers scanned so far; in the list of returns, those that had gone out. */
  lotnumbers?: string[]
  /** Of a return, while it is worked on: the serial numbers that had gone out. */
  originalLotnumbers?: string[]
  /** How many of those have come back. */
  auditQty?: number
}

/** What narrows a list. */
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
  /** Each has the key by which its kind of document knows a line. */
  materialList: (Pick<Line, 'id' | 'materialNumber'> & { lotnumbers: string[] })[]
}
