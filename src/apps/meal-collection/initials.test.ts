/*
 * Pins the initials of dish names, including characters with several readings, and that digits and
 * spaces stay.
 */
import { expect, test } from 'vitest'
import { initialsOf } from './initials'

test.each([
  ['香菇滑鸡套餐', 'XGHJTC'],
  ['番茄炒蛋', 'FQCD'],
  ['鲜肉馄饨', 'XRHT'],
  ['蛤蜊蒸蛋', 'GLZD'],
  ['重庆小面', 'CQXM'],
  ['葱烧海参', 'CSHS'],
  ['阿胶枣', 'AJZ'],
  ['粽子 2个装a', 'ZZ 2GZA']
])('the initials of %s are %s', (name, initials) => {
  expect(initialsOf(name)).toBe(initials)
})
