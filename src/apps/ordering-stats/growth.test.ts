/*
 * Runs each rate through both formatters, because the reports and the dashboard treat zero
 * differently.
 */
import { expect, test } from 'vitest'
import { growthBar, growthMark } from './growth'

// In a report only the exact text "0%" is level. A bar is level only if `Number` reads the whole
// text as zero, which a percent sign prevents.
test.each([
  ['12.5%', '+12.5%↑', 'up', { way: 'up', value: 12.5 }],
  ['-3.2%', '-3.2%↓', 'down', { way: 'down', value: 3.2 }],
  ['0%', '0%', 'level', { way: 'up', value: 0 }],
  ['0.0%', '+0.0%↑', 'up', { way: 'up', value: 0 }],
  ['0', '+0↑', 'up', { way: 'level', value: 0 }],
  ['0.00', '+0.00↑', 'up', { way: 'level', value: 0 }],
  ['--', undefined, undefined, undefined]
])('a growth rate of %s is shown as %s in a report', (rate, value, tone, bar) => {
  expect(growthMark(rate)).toEqual({ value, tone })
  expect(growthBar(rate)).toEqual(bar)
})
