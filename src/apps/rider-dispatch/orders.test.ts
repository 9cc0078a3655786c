/*
 * Checks the texts that the orders show and the page that the delivery post opens. Every countdown
 * row shares one fixed clock, so the time left depends only on the departure given.
 */
import { expect, it } from 'vitest'
import { countdown, hourOf, secondsLeft, timeOf } from './orders'
import { postOf } from './rider'

const now = new Date(2024, 4, 15, 14, 0, 30).getTime()

// Seconds of a departure are dropped: 23:59:59 counts down to 23:59:00, which is 09:58:30 after
// 14:00:30. A departure that is past, empty or null gives zero, not a negative time or NaN.
it.each([
  ['14:30:00', '14:30', '00:29:30'],
  ['2024-05-15 14:30:00', '14:30', '00:29:30'],
  ['2024-05-16 00:05:00', '00:05', '10:04:30'],
  ['2024-05-14 23:59:00', '23:59', '00:00:00'],
  ['9:05', '9:05', '00:00:00'],
  ['23:59:59', '23:59', '09:58:30'],
  ['13:59:00', '13:59', '00:00:00'],
  ['', '', '00:00:00'],
  [null, '', '00:00:00']
])('counts down to a departure at %s', (departure, hour, left) => {
  expect([hourOf(departure), countdown(secondsLeft(departure, now))]).toEqual([hour, left])
})

it.each([
  ['2024-05-15 15:02:11', '15:02:11'],
  ['15:02', '15:02'],
  [null, '暂无结束时间']
])('shows the end %s of a delivery as %s', (text, shown) => expect(timeOf(text, '暂无结束时间')).toBe(shown))

it.each([
  ['08:00', '17:00', 'orderList', 'readonly'],
  ['08:00', null, 'orderList', 'edit'],
  ['', '17:00', 'orderList', 'readonly'],
  ['', '', 'signIn', undefined]
])('opens the post for a rider who signed in at "%s" and out at "%s"', (checkInTime, signOutTime, page, type) => {
  const [path, parameters] = postOf({ checkInTime, signOutTime })
  expect([path, parameters?.type]).toEqual([`/pages/delivery/${page}/index`, type])
})
