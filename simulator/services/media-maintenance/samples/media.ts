/*
 * Describes where media hang in each station and generates the media themselves. The table of
 * areas feeds both: placeTree turns it into a tree for choosing a place, without codes and counts,
 * and sampleMedia creates as many media per spot as its count says. Media numbers join the station
 * code, spot code and a three-digit number, as in YZN-HD-011, and the sample orders rely on them.
 */
import { dayText } from '../../../framework'
import { stations } from './organisation'

/** An advertising medium. */
export interface Medium {
  mediaId: number
  mediaNum: string
  stationId: number
  mediaLocation: number
  physicalPosition: number
  /** 0: no picture, 1: commercial, 2: seeking advertisers, 3: seeking advertisers with a public message, 4: public message. */
  frameProp: number
  pictureFlag: 0 | 1
  picture: string
  constructionCustomerName: string
  warrantyStartDate: string
  warrantyEndDate: string
}

interface Spot {
  physicalPosition: number
  physicalPositionName: string
  code: string
  /**
   * How many media to generate at this spot. With 0 it still appears in the tree of places.
   */
  media: number
}

interface Area {
  mediaLocation: number
  mediaLocationName: string
  spots: Spot[]
}

const spot = (physicalPosition: number, physicalPositionName: string, code: string, media: number): Spot =>
  ({ physicalPosition, physicalPositionName, code, media })

/**
 * Only the count of the first spot differs by station, so hall(46) stands for 52 media in total.
 */
const hall = (media: number): Area => ({ mediaLocation: 1, mediaLocationName: '候车大厅', spots: [
  spot(101, '二层东侧候车区', 'HD', media),
  spot(102, '二层西侧候车区', 'HX', 6),
  spot(103, '商务候车区夹层（装修封闭）', 'HJ', 0)
] })
const platforms: Area = { mediaLocation: 2, mediaLocationName: '站台层', spots: [
  spot(201, '1号站台', 'P1', 8), spot(202, '2、3号站台', 'P2', 12)
] }
const arrivals: Area = { mediaLocation: 3, mediaLocationName: '到达层', spots: [
  spot(301, '南出站通道', 'DN', 10), spot(302, '地铁换乘通道', 'DT', 5)
] }
/** Known to the service, but without media so far. */
const forecourt: Area = { mediaLocation: 4, mediaLocationName: '站前广场', spots: [] }

/**
 * Each station in organisation needs an entry, even an empty one like 41005, because both
 * functions below read it without a check.
 */
const areas: Record<number, Area[]> = {
  41001: [hall(46), platforms, arrivals, forecourt],
  41002: [hall(4)],
  41003: [hall(9), platforms],
  41004: [hall(7), arrivals],
  41005: [],
  41006: [platforms],
  41007: [hall(5)]
}

export const placeTree = () => stations.map(({ stationId, stationName }) => ({
  station: stationId,
  stationName,
  mediaLocationList: areas[stationId]!.map(({ mediaLocation, mediaLocationName, spots }) => ({
    mediaLocation,
    mediaLocationName,
    physicalPositionList: spots.map(({ physicalPosition, physicalPositionName }) => ({ physicalPosition, physicalPositionName }))
  }))
}))

/** All media. Two out of three have a picture. */
export function sampleMedia(picture: (caption: string) => string): Medium[] {
  const media: Medium[] = []
  const year = new Date().getFullYear()
  for (const { stationId, code } of stations) {
    for (const { mediaLocation, spots } of areas[stationId]!) {
      for (const { physicalPosition, code: spotCode, media: count } of spots) {
        for (let number = 1; number <= count; number++) {
          const mediaNum = `${code}-${spotCode}-${String(number).padStart(3, '0')}`
          // Numbers 3, 6, 9 and so on have no picture and frameProp 0. For the others, number % 4
          // picks the kind: 4 gives 1, 1 gives 2, 2 gives 3 and 7 gives 4.
          const hasPicture = number % 3 !== 0
          // Months count from 0, so a warranty runs from 1 June of this year to 31 May two years
          // later. Number 4 is covered until May of next year, number 1 until May of the current
          // year, and number 2 only until May of last year.
          const built = year - 1 - number % 4
          // The length is read before the push, so ids run from 60001 without gaps. Changing a
          // count or the order of stations shifts the ids of the media that follow, but not their
          // numbers.
          media.push({
            mediaId: 60001 + media.length,
            mediaNum,
            stationId,
            mediaLocation,
            physicalPosition,
            frameProp: hasPicture ? 1 + number % 4 : 0,
            pictureFlag: hasPicture ? 1 : 0,
            picture: hasPicture ? picture(`${mediaNum} 媒体画面`) : '',
            // For the oldest ones, the builder is unknown.
            ...(number % 4 === 3
              ? { constructionCustomerName: '', warrantyStartDate: '', warrantyEndDate: '' }
              : {
                  constructionCustomerName: '云州恒光标识工程有限公司',
                  warrantyStartDate: dayText(new Date(built, 5, 1)),
                  warrantyEndDate: dayText(new Date(built + 2, 4, 31))
                })
          })
        }
      }
    }
  }
  return media
}
