import type { Checks } from '@/composables/checks'
import type { Id } from './projects'

export interface Circuit {
  circuitSeq: number
  /** 1 new, 2 there before. */
  circuitType: number
  circuitTypeDesc?: string
  /** Its insulation resistance. */
  circuitValue: number | string | null
}

export interface ListedBox {
  id: Id
  distributionBoxName: string
  circuitsNum: Id
}

type Measured = 'threePhaseCurrentA' | 'threePhaseCurrentB' | 'threePhaseCurrentC' | 'voltage' | 'groundResistance' | 'incomingInsulationResistance'
type Photographed = 'threePhaseBalanceImg' | 'systemImg' | 'distributionBoxImg'

/** A distribution box with what was measured and photographed there. */
export interface Box extends ListedBox, Partial<Record<Measured, number | string | null>>, Partial<Record<Photographed, string | null>> {
  projectId: Id
  status: number
  statusDesc?: string
  /** 1: the user supervises it. */
  supervisionFlag: number
  boxCircuitResultList?: Circuit[] | null
}

export const measurements: readonly [label: string, field: Measured][] = [
  ['三相电流a(A)', 'threePhaseCurrentA'],
  ['三相电流b(A)', 'threePhaseCurrentB'],
  ['三相电流c(A)', 'threePhaseCurrentC'],
  ['电压(V)', 'voltage'],
  ['接地电阻(Ω)', 'groundResistance'],
  ['进线绝缘电阻(Ω)', 'incomingInsulationResistance']
]
export const boxPhotos: readonly [label: string, field: Photographed][] = [['三相平衡度', 'threePhaseBalanceImg'], ['系统图', 'systemImg'], ['配电箱照片', 'distributionBoxImg']]
export const circuitKinds = [{ value: 1, label: '新增回路' }, { value: 2, label: '既有回路' }]

const IN_SETUP = 1
const IN_WORK = 2
const HANDED_IN = 3
export const isConfirmed = ({ status }: Partial<Pick<Box, 'status'>>): boolean => status !== undefined && status !== IN_SETUP
export const mayWork = ({ status, supervisionFlag }: Pick<Box, 'status' | 'supervisionFlag'>): boolean => status === IN_WORK && supervisionFlag === 0
export const mayJudge = ({ status, supervisionFlag }: Pick<Box, 'status' | 'supervisionFlag'>): boolean => status === HANDED_IN && supervisionFlag === 1

/** The circuits of a box; those of a box on which nobody has worked yet are made here, and stored with it. */
export function circuitsOf({ status, circuitsNum, boxCircuitResultList }: Pick<Box, 'status' | 'circuitsNum' | 'boxCircuitResultList'>): Circuit[] {
  if (boxCircuitResultList?.length || status !== IN_WORK) return boxCircuitResultList ?? []
  return Array.from({ length: Number(circuitsNum) || 0 }, (_, index) => ({ circuitSeq: index + 1, circuitType: 1, circuitValue: null }))
}

const isMissing = (value: unknown) => (value ?? '') === ''

export const circuitName = ({ circuitSeq }: Circuit): string => `回路${circuitSeq}`

/** A box is handed in whole. */
export function completeness(box: Box): Checks {
  const filled = (value: unknown, heading: string) => [!isMissing(value), '请检查信息是否填写完整！', heading] as const
  return [
    ...[...measurements, ...boxPhotos].map(([label, field]) => filled(box[field], label)),
    ...(box.boxCircuitResultList ?? []).map(circuit => filled(circuit.circuitValue, circuitName(circuit)))
  ]
}

/* ---- which circuits stand open ---- */

export interface Panels {
  open: readonly number[]
  /** The next tap on the button for all closes them. */
  all: boolean
}

export function turned({ open, all }: Panels, circuit: number, circuits: number): Panels {
  const now = open.includes(circuit) ? open.filter(other => other !== circuit) : [...open, circuit]
  return { open: now, all: now.length > 0 && (all || now.length === circuits) }
}

export function turnedAll({ open, all }: Panels, circuits: readonly Circuit[]): Panels {
  const closes = all || circuits.every(({ circuitSeq }) => open.includes(circuitSeq))
  return { open: closes ? [] : circuits.map(({ circuitSeq }) => circuitSeq), all: !closes }
}

/** What is still missing must be in sight. */
export const withMissing = ({ open, all }: Panels, circuits: readonly Circuit[]): Panels =>
  ({ all, open: circuits.filter(({ circuitSeq, circuitValue }) => open.includes(circuitSeq) || isMissing(circuitValue)).map(({ circuitSeq }) => circuitSeq) })
