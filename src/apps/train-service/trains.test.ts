import { expect, test } from 'vitest'
import { factsOf, isBound, shortMoment, timeOfDay } from './trains'
import { roleKeyOf } from './user'

test('times are shortened, and missing ones stay empty', () => {
  expect(['2024-05-06 12:34:00', '', null].map(shortMoment)).toEqual(['0506  12:34', '', ''])
  expect(['2024-05-06 12:34:00', '', null].map(timeOfDay)).toEqual(['12:34:00', '', ''])
})

test('only 0 means that the user is not registered', () => {
  expect([0, '0', 1, '1'].map(isBind => isBound({ isBind }))).toEqual([false, false, true, true])
})

test('an unknown formation stays empty', () => {
  expect([1, '3', 4, null].map(organizedGroup => factsOf({ organizedGroup })[3]![1])).toEqual(['整编', '前联', undefined, undefined])
})

test('crew roles take precedence over the purser, and other roles don\'t count', () => {
  const roles = (...keys: string[]) => ({ roles: keys.map(roleKey => ({ roleKey, roleName: '' })) })
  expect([roles('trainWaiter', 'PURSER_ROLE'), roles('trainSafetyOfficer', 'PURSER_ROLE'), roles('PURSER_ROLE'), roles('admin'), {}].map(roleKeyOf))
    .toEqual(['trainWaiter', 'trainSafetyOfficer', 'PURSER_ROLE', '', ''])
})
