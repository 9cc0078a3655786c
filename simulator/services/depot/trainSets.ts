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

const sets: [bottomNo: string, carriages: number, inbound: string, outbound: string, trainHouse?: string][] = [
  ['CRH380A-2641', 8, 'G1026', 'G1025'],
  ['CRH380A-2655', 8, 'G1032', 'G1031'],
  ['CRH380AL-2541', 16, 'G0012', 'G0011'],
  ['CRH380B-3711', 8, 'G1544', 'G1543'],
  ['CRH380BL-3552', 16, 'G0366', 'G0365', '望海动车所'],
  ['CRH2A-2088', 8, 'D2206', 'D2205'],
  ['CRH2G-4107', 8, 'D0908', 'D0907'],
  ['CRH1A-A-1187', 8, 'D7512', 'D7511'],
  ['CRH5A-5041', 8, 'D6028', 'D6027', '青岚动车运用所'],
  ['CR400AF-2013', 8, 'G0026', 'G0025'],
  ['CR400AF-A-2105', 16, 'G0034', 'G0033'],
  ['CR400BF-B-5102', 17, 'G0008', 'G0007', '望海动车所'],
  ['CR300AF-1008', 8, 'C3418', 'C3417'],
  ['CR300BF-5016', 8, 'C3426', 'C3425'],
  ['CRH380A-2612+CRH380A-2638（重联）', 16, 'G1118/G1115', 'G1116/G1117'],
  // Newly assigned: nobody has entered its formation yet.
  ['CR400AF-S-2301', 0, '', 'G9021']
]

export const trainSets: TrainSet[] = sets.map(([bottomNo, carriages, inbound, outbound, trainHouse = depotName]) =>
  ({ bottomNo, carriages, trainHouse, trainCodes: [inbound, outbound] }))

/** The only set whose number contains the text: people say "2641". */
export function findTrainSet(text: string): TrainSet | undefined {
  const wanted = text.trim().toUpperCase()
  if (!wanted) return undefined
  const matches = trainSets.filter(set => set.bottomNo.toUpperCase().includes(wanted))
  return matches.length === 1 ? matches[0] : undefined
}
