/*
 * Mounts the calendar on a December and checks what limits turning its pages: a callback, and the
 * earliest and latest day.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { Month } from '@/common/utils/month'
import MonthCalendar from './MonthCalendar.vue'

const december = { year: 2026, month: 12 }

test('`mayTurn` receives the new month, and can refuse it', async () => {
  const asked: Month[] = []
  // `push` returns the new length, so the first call gives 1 > 1 and refuses, and the second gives
  // 2 > 1 and allows.
  const mayTurn = (to: Month) => asked.push(to) > 1
  const calendar = mount(MonthCalendar, { props: { modelValue: december, mayTurn } })
  const next = calendar.get('[aria-label=下一月]')
  await next.trigger('click')
  expect(calendar.emitted('update:modelValue')).toBeUndefined()
  await next.trigger('click')
  // The model was never written back, so both taps ask for the month after December 2026.
  expect(calendar.emitted('update:modelValue')).toEqual([[{ year: 2027, month: 1 }]])
  expect(asked[0]).toEqual({ year: 2027, month: 1 })
})

test('days out of range are disabled, and so are arrows to months without any other days', () => {
  const calendar = mount(MonthCalendar, {
    props: { modelValue: december, yearArrows: true, earliest: '2026-11-30', latest: '2026-12-24', onChoose: () => {} }
  })
  const rests = (selector: string) => calendar.findAll(selector).filter(button => button.attributes('disabled') !== undefined).map(button => button.text())
  // November still has its 30th in range, so '‹' stays enabled. January and the same month of both
  // neighbouring years have no day in range.
  expect(rests('.month button')).toEqual(['«', '›', '»'])
  expect(rests('.days__day')).toEqual(['25', '26', '27', '28', '29', '30', '31'])
})
