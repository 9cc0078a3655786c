import type { Captioned } from './components/Pairs.vue'

/** False for texts such as "--", which mean that there is nothing to compare with. */
const isKnown = (rate: string | null | undefined): rate is string => /\d/.test(rate ?? '')

/** Formats a growth rate such as "12.5%", "-3.2%" or "0%" for the reports. */
export function growthMark(rate: string | null | undefined): Pick<Captioned, 'value' | 'tone'> {
  if (!isKnown(rate)) return { value: undefined }
  if (rate === '0%') return { value: rate, tone: 'level' }
  return String(rate).includes('-') ? { value: `${rate}↓`, tone: 'down' } : { value: `+${rate}↑`, tone: 'up' }
}

export interface GrowthBar {
  way: 'up' | 'down' | 'level'
  /** The absolute value in percent. */
  value: number
}

/** Converts a growth rate to a bar for the dashboard. Here "0%" counts as a rise; only "0" is level. */
export function growthBar(rate: string): GrowthBar | undefined {
  if (!isKnown(rate)) return undefined
  const value = Number.parseFloat(rate.replace('%', '').replace('-', '')) || 0
  if (Number(rate) === 0) return { way: 'level', value }
  return { way: rate.includes('-') ? 'down' : 'up', value }
}
