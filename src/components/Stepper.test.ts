import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import Stepper from './Stepper.vue'

type Bounds = readonly [min: number, max: number, parts?: boolean]

/** Runs the steps on a stepper: "+" and "-" tap its buttons, any other text is typed before leaving the field. */
async function use(start: number | null, [min, max, parts = false]: Bounds, ...steps: string[]) {
  const stepper = mount(Stepper, {
    props: { min, max, parts, modelValue: start, 'onUpdate:modelValue': (number?: number | null) => stepper.setProps({ modelValue: number }) }
  })
  const [minus, plus] = stepper.findAll('button')
  const field = stepper.find('input')
  for (const step of steps) {
    if (step === '+') await plus!.trigger('click')
    else if (step === '-') await minus!.trigger('click')
    else {
      await field.setValue(step)
      await field.trigger('blur')
    }
  }
  return { number: stepper.props('modelValue'), shown: field.element.value, beyond: stepper.emitted('beyond') ?? [] }
}

test.each<[what: string, start: number | null, bounds: Bounds, steps: string[], number: number | null, beyond: unknown[]]>([
  ['goes up and down', 2, [0, 5], ['+', '+', '-'], 3, []],
  ['stays at the upper bound', 5, [0, 5], ['+'], 5, [[6, false]]],
  ['stays at the lower bound', 0, [0, 5], ['-'], 0, [[-1, false]]],
  ['starts with the minimum', null, [1, 200], ['+'], 1, []],
  ['accepts a typed number', 2, [1, 200], ['15'], 15, []],
  ['replaces a number that is too high', 5, [0, 5], ['12'], 5, [[12, true]]],
  ['replaces a number that is too low', 3, [0, 5], ['-4'], 0, [[-4, true]]],
  ['counts an empty text as 0', 3, [0, 5], [''], 0, []],
  ['keeps its number if the text is empty and 0 isn\'t allowed', 3, [1, 5], [''], 3, []],
  ['cuts off fractions', 1, [0, 5], ['2.5'], 2, []],
  ['accepts fractions with `parts`', 1, [0, 5, true], ['2.5', '+'], 3.5, []],
  ['reaches its bounds from a fraction', 1, [0, 3, true], ['2.5', '+', '0.5', '-'], 0, []]
])('%s', async (_, start, bounds, steps, number, beyond) => {
  expect(await use(start, bounds, ...steps)).toEqual({ number, shown: String(number), beyond })
})
