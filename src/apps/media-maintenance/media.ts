import type { Id } from './orders'

/** Advertising media and the places where they are mounted. */

export interface Medium {
  mediaId: Id
  mediaNum: string
  /** The kind of advertisement, a value of `pictureNatures`. */
  frameProp?: Id | null
  /** 1 if there is a reference picture. */
  pictureFlag?: Id | null
  picture?: string | null
}

export interface MediaStation {
  station: Id
  stationName: string
  mediaLocationList?: MediaLocation[] | null
}
export interface MediaLocation {
  mediaLocation: Id
  mediaLocationName: string
  physicalPositionList?: MediaPosition[] | null
}
export interface MediaPosition {
  physicalPosition: Id
  physicalPositionName: string
}

export interface MediaPlace {
  station: number
  mediaLocation: number
  physicalPosition: number
}

/** The kinds of advertisement (画面性质) that a medium can show. */
export const pictureNatures = [
  { value: 4, label: '公益广告（纯公益广告）' },
  { value: 1, label: '商业广告' },
  { value: 3, label: '招商公益（含公益的招商广告）' },
  { value: 2, label: '招商广告（不含公益的招商广告)' },
  { value: 0, label: '无画面' }
]
