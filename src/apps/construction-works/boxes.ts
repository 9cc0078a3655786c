import type { Checks } from '@/composables/checks'
import type { Id } from './projects'

export interface Circuit {
  circuitSeq: number
  /** 1 new, 2 existing. */
  circuitType: number
  circuitTypeDesc?: string
  /** Insulation resistance in MΩ. */
  circuitValue: number | string | null
}

export interface ListedBox {
  id: Id
  distributionBoxName: string
  circuitsNum: Id
}

type Measured = 'threePhaseCurrentA' | 'threePhaseCurrentB' | 'threePhaseCurrentC' | 'voltage' | 'groundResistance' | 'incomingInsulationResistance'
type Photographed = 'threePhaseBalanceImg' | 'systemImg' | 'distributionBoxImg'

/** A distribution box (配电箱) with its measurements and photos. */
export interface Box extends ListedBox, Partial<Record<Measured, number | string | null>>, Partial<Record<Photographed, string | null>> {
  projectId: Id
  status: number
  statusDesc?: string
  /** 1 if the signed-in user supervises the box. */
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

const IN_PROGRESS = 2
const SUBMITTED = 3
export const canEdit = ({ status, supervisionFlag }: Pick<Box, 'status' | 'supervisionFlag'>): boolean => status === IN_PROGRESS && supervisionFlag === 0
export const canReview = ({ status, supervisionFlag }: Pick<Box, 'status' | 'supervisionFlag'>): boolean => status === SUBMITTED && supervisionFlag === 1

/** The circuits of a box. If work has begun and none are stored yet, creates `circuitsNum` empty ones. */
export function circuitsOf({ status, circuitsNum, boxCircuitResultList }: Pick<Box, 'status' | 'circuitsNum' | 'boxCircuitResultList'>): Circuit[] {
  if (boxCircuitResultList?.length || status !== IN_PROGRESS) return boxCircuitResultList ?? []
  return Array.from({ length: Number(circuitsNum) || 0 }, (_, index) => ({ circuitSeq: index + 1, circuitType: 1, circuitValue: null }))
}

const isMissing = (value: unknown) => (value ?? '') === ''

export const circuitName = ({ circuitSeq }: Circuit): string => `回路${circuitSeq}`

/** A box can only be submitted with all measurements, photos and circuits. */
export function completeness(box: Box): Checks {
  const filled = (value: unknown, heading: string) => [!isMissing(value), '请检查信息是否填写完整！', heading] as const
  return [
    ...[...measurements, ...boxPhotos].map(([label, field]) => filled(box[field], label)),
    ...(box.boxCircuitResultList ?? []).map(circuit => filled(circuit.circuitValue, circuitName(circuit)))
  ]
}

/* ---- expanded circuits ---- */

export interface Panels {
  open: readonly number[]
  /** Whether the next tap on "expand/collapse all" collapses the circuits. */
  all: boolean
}

/** Expands or collapses one circuit. */
export function togglePanel({ open, all }: Panels, circuit: number, circuits: number): Panels {
  const now = open.includes(circuit) ? open.filter(other => other !== circuit) : [...open, circuit]
  return { open: now, all: now.length > 0 && (all || now.length === circuits) }
}

/** Expands or collapses all circuits. */
export function toggleAllPanels({ open, all }: Panels, circuits: readonly Circuit[]): Panels {
  const closes = all || circuits.every(({ circuitSeq }) => open.includes(circuitSeq))
  return { open: closes ? [] : circuits.map(({ circuitSeq }) => circuitSeq), all: !closes }
}

/** Expands the circuits with a missing value, so that the user sees them. */
export const expandMissing = ({ open, all }: Panels, circuits: readonly Circuit[]): Panels =>
  ({ all, open: circuits.filter(({ circuitSeq, circuitValue }) => open.includes(circuitSeq) || isMissing(circuitValue)).map(({ circuitSeq }) => circuitSeq) })
