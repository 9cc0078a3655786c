import { depots } from './organisation'

/** A train set. Staff identify it by its number ("车底号"). */
export interface TrainSet {
  bottomNo: string
  /** "CRH380A" */
  model: string
  /** From "01" on. The dining car has a word instead of a number. */
  coaches: string[]
  /** The depot that services it at night. */
  depot: string
  /** The number of its catering route. */
  routingNo: string
  /** The two ends of its line, and the number of its first train of the day. */
  home: string
  away: string
  minutes: number
  firstTrain: string
}

export const diningCar = '餐车'

const sets: [bottomNo: string, coaches: number, firstTrain: string, away: string, minutes: number, depot?: string][] = [
  ['CRH380A-2641', 8, 'G1025', '望海西站', 290],
  ['CRH380A-2655', 8, 'G1031', '云溪东站', 170],
  ['CRH380AL-2541', 16, 'G0011', '双桥北站', 225],
  ['CRH380B-3711', 8, 'G1543', '青岚站', 150],
  ['CRH380BL-3552', 16, 'G0365', '云州东站', 245, '望海动车所'],
  ['CRH2A-2088', 8, 'D2205', '云州东站', 95],
  ['CRH2G-4107', 8, 'D0907', '青屏西站', 80],
  ['CRH1A-A-1187', 8, 'D7511', '云州站', 100],
  ['CRH5A-5041', 8, 'D6027', '云州东站', 110, '青岚动车运用所'],
  ['CR400AF-2013', 8, 'G0025', '望海西站', 280],
  ['CR400AF-A-2105', 16, 'G0033', '双桥北站', 210],
  ['CR400BF-B-5102', 17, 'G0007', '云州东站', 235, '望海动车所'],
  ['CR300AF-1008', 8, 'C3417', '宁原北站', 85],
  ['CR300BF-5016', 8, 'C3425', '澜江站', 90]
]

const twoDigits = (number: number) => String(number).padStart(2, '0')

export const trainSets: TrainSet[] = sets.map(([bottomNo, coaches, firstTrain, away, minutes, depot = '临江动车所'], index) => ({
  bottomNo,
  model: bottomNo.replace(/-\d+$/, ''),
  coaches: [...Array.from({ length: coaches }, (_, index) => twoDigits(index + 1)), diningCar],
  depot,
  routingNo: `R${twoDigits(index + 1)}`,
  home: depots.find(({ depotName }) => depotName === depot)!.stationName,
  away,
  minutes,
  firstTrain
}))

export const trainSet = (bottomNo: unknown): TrainSet | undefined => trainSets.find(set => set.bottomNo === bottomNo)
