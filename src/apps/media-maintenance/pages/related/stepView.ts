import type { Step } from '../../orders'

/** The views for the steps of a fault order. */
export type StepView = 'special' | 'engineering' | 'repair' | 'poster' | 'approval'

const views: Record<string, StepView> = { ENGE_CHECK: 'engineering', OPERATION_ORDER: 'repair', CHANGE_ADS_DONE: 'poster' }

export const viewOf = ({ processStatus, resultJson }: Pick<Step, 'processStatus' | 'resultJson'>): StepView =>
  resultJson?.specialFlag ? 'special' : views[processStatus] ?? 'approval'

/** Formats a value as text, with one line for each item of a list. */
function textOf(value: unknown): string {
  if (Array.isArray(value)) return value.map(textOf).join('\n')
  if (typeof value === 'object' && value) return Object.entries(value).map(([name, part]) => `${name}：${textOf(part)}`).join('，')
  return String(value ?? '')
}

/** The additional fields of a special step. Their names are display texts from the service. */
export const extrasOf = ({ resultJson }: Pick<Step, 'resultJson'>): [label: string, value: string][] =>
  Object.entries(resultJson ?? {})
    .filter(([name]) => !['id', 'remark', 'attitude', 'specialFlag'].includes(name))
    .map(([name, value]) => [name, textOf(value)])
