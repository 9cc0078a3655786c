import type { Captioned } from './components/Pairs.vue'

/** A text such as "--" tells that there is nothing to compare with. */
const isKnown = (rate: string | null | undefined): rate is string => /\d/.test(rate ?? '')

/** How the reports write a growth such as "12.5%", "-3.2%" or "0%". */
export function growthMark(rate: string | null | undefined): Pick<Captioned, 'value' | 'tone'> {
  if (!isKnown(rate)) return { value: undefined }
  if (rate === '0%') return { value: rate, tone: 'level' }
  return String(rate).includes('-') ? { value: `${rate}↓`, tone: 'down' } : { value: `+${rate}↑`, tone: 'up' }
}

export interface GrowthBar {
  way: 'up' | 'down' | 'level'
  /** In percent, without its sign. */
  value: number
}

/** How the dashboard draws it: there, only a plain "0" is level. */
export function growthBar(rate: string): GrowthBar | undefined {
  if (!isKnown(rate)) return undefined
  const value = Number.parseFloat(rate.replace('%', '').replace('-', '')) || 0
  if (Number(rate) === 0) return { way: 'level', value }
  return { way: rate.includes('-') ? 'down' : 'up', value }
}
