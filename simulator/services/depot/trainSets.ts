import { trainSets as allSets } from '../../railway/trainSets'
import { depotName } from './teams'

export interface TrainSet {
  /** The train set's number. */
  bottomNo: string
  /** 0 until the formation has been entered. */
  carriages: number
  /** The depot it belongs to. */
  trainHouse: string
  /** The train numbers it usually has: into the depot, then out again. */
  trainCodes: [inbound: string, outbound: string]
}

/** A set that leaves as "G1025" comes back as "G1026". */
const inbound = (outbound: string) =>
  outbound.replace(/\d+/, number => String(Number(number) + 1).padStart(number.length, '0'))

export const trainSets: TrainSet[] = [
  ...allSets.map(({ bottomNo, coaches, depot, firstTrain }): TrainSet => ({
    bottomNo,
    carriages: coaches.length - 1,
    trainHouse: depot,
    trainCodes: [inbound(firstTrain), firstTrain]
  })),
  { bottomNo: 'CRH380A-2612+CRH380A-2638（重联）', carriages: 16, trainHouse: depotName, trainCodes: ['G1118/G1115', 'G1116/G1117'] },
  // A new set without a formation.
  { bottomNo: 'CR400AF-S-2301', carriages: 0, trainHouse: depotName, trainCodes: ['', 'G9021'] }
]

/** Finds the only set whose number contains the text, since people just say "2641". */
export function findTrainSet(text: string): TrainSet | undefined {
  const wanted = text.trim().toUpperCase()
  if (!wanted) return undefined
  const matches = trainSets.filter(set => set.bottomNo.toUpperCase().includes(wanted))
  return matches.length === 1 ? matches[0] : undefined
}
