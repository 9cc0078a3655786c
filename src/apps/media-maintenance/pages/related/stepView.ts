import type { Step } from '../../orders'

/** How a step of a fault order is told. */
export type StepView = 'special' | 'engineering' | 'repair' | 'poster' | 'approval'

const views: Record<string, StepView> = { ENGE_CHECK: 'engineering', OPERATION_ORDER: 'repair', CHANGE_ADS_DONE: 'poster' }

export const viewOf = ({ processStatus, resultJson }: Pick<Step, 'processStatus' | 'resultJson'>): StepView =>
  resultJson?.specialFlag ? 'special' : views[processStatus] ?? 'approval'

/** A value as people read it: each record of a list on a line of its own. */
function textOf(value: unknown): string {
  if (Array.isArray(value)) return value.map(textOf).join('\n')
  if (typeof value === 'object' && value) return Object.entries(value).map(([name, part]) => `${name}：${textOf(part)}`).join('，')
  return String(value ?? '')
}

/** What a special step says beyond the usual fields, each under a name of the service's own. */
export const extrasOf = ({ resultJson }: Pick<Step, 'resultJson'>): [label: string, value: string][] =>
  Object.entries(resultJson ?? {})
    .filter(([name]) => !['id', 'remark', 'attitude', 'specialFlag'].includes(name))
    .map(([name, value]) => [name, textOf(value)])
