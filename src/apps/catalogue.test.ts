/*
 * Checks each distinct accent once, by turning its hex digits into channels from 0 to 1 and
 * comparing relative brightness.
 */
import { expect, test } from 'vitest'
import { catalogue } from './catalogue'

const channels = (colour: string) => [1, 3, 5].map(place => parseInt(colour.slice(place, place + 2), 16) / 255)
const brightness = (colour: number[]) => {
  const [red, green, blue] = colour.map(part => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4))
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!
}
const contrast = (dark: number[], light: number[]) => (brightness(light) + 0.05) / (brightness(dark) + 0.05)

test.each([...new Set(catalogue.map(({ accent }) => accent))])('%s is readable on its own tint, and white text on it', accent => {
  const colour = channels(accent)
  // The theme mixes 10% of the accent with white.
  const tint = colour.map(part => 0.1 * part + 0.9)
  // White is brighter than the tint, so white text on the accent has an even higher contrast and
  // needs no check of its own.
  expect(contrast(colour, tint)).toBeGreaterThan(4.5)
})
