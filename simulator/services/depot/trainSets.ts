import { trainSets as allSets } from '../../railway/trainSets'
import { depotName } from './teams'

export interface TrainSet {
  /** The train-set number. */
  bottomNo: string
  /** 0 while the formation has not been entered. */
  carriages: number
  /** The depot it belongs to. */
  trainHouse: string
  /** The train numbers it usually runs as: into the depot, then out again. */
  trainCodes: [inbound: string, outbound: string]
}

/** Each comes in as the train after the one as which it leaves: "G1025" out, "G1026" in. */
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
  // Newly assigned: nobody has entered its formation yet.
  { bottomNo: 'CR400AF-S-2301', carriages: 0, trainHouse: depotName, trainCodes: ['', 'G9021'] }
]

/** The only set whose number contains the text: people say "2641". */
export function findTrainSet(text: string): TrainSet | undefined {
  const wanted = text.trim().toUpperCase()
  if (!wanted) return undefined
  const matches = trainSets.filter(set => set.bottomNo.toUpperCase().includes(wanted))
  return matches.length === 1 ? matches[0] : undefined
}
