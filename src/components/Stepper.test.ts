import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import Stepper from './Stepper.vue'

type Bounds = readonly [min: number, max: number, parts?: boolean]

/** Does what is told to a stepper between two bounds: "+", "-", or a text that is typed, after which the field is left. */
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
  ['begins with the lowest', null, [1, 200], ['+'], 1, []],
  ['takes what is typed', 2, [1, 200], ['15'], 15, []],
  ['takes the nearest of what is too high', 5, [0, 5], ['12'], 5, [[12, true]]],
  ['takes the nearest of what is too low', 3, [0, 5], ['-4'], 0, [[-4, true]]],
  ['counts an empty text as none', 3, [0, 5], [''], 0, []],
  ['keeps its number where there has to be one', 3, [1, 5], [''], 3, []],
  ['knows whole numbers only', 1, [0, 5], ['2.5'], 2, []],
  ['takes parts where there are any', 1, [0, 5, true], ['2.5', '+'], 3.5, []],
  ['goes to its bounds by a part', 1, [0, 3, true], ['2.5', '+', '0.5', '-'], 0, []]
])('%s', async (_, start, bounds, steps, number, beyond) => {
  expect(await use(start, bounds, ...steps)).toEqual({ number, shown: String(number), beyond })
})
