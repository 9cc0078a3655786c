import type { Captioned } from './components/Pairs.vue'

/** How the reports write a growth such as "12.5%", "-3.2%" or "0%". */
export function growthMark(rate: string | null | undefined): Pick<Captioned, 'value' | 'tone'> {
  if (!rate) return { value: rate }
  if (rate === '0%') return { value: rate, tone: 'level' }
  return String(rate).includes('-') ? { value: `${rate}↓`, tone: 'down' } : { value: `+${rate}↑`, tone: 'up' }
}

export interface GrowthBar {
  way: 'up' | 'down' | 'level'
  /** In percent, without its sign. */
  value: number
}

/** How the dashboard draws it: there, only a plain "0" is level. */
export function growthBar(rate: string): GrowthBar {
  const value = Number.parseFloat(rate.replace('%', '').replace('-', '')) || 0
  if (Number(rate) === 0) return { way: 'level', value }
  return { way: rate.includes('-') ? 'down' : 'up', value }
}
