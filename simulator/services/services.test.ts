/*
 * Checks the registered services against each other: endpoints and tokens must be unique, and
 * mini-app names must be in the catalogue.
 */
import { expect, test } from 'vitest'
import { catalogue } from '@/apps/catalogue'
import { fileStore } from '../files/store'
import { createBackEnd } from '../framework/createBackEnd'
import { codes, services, users } from '.'

/**
 * Returns the repeats: a name is kept where an earlier position holds the same one.
 */
const twice = (names: string[]) => names.filter((name, index) => names.indexOf(name) < index)

test('no endpoint is answered by two services', () => {
  const backEnd = createBackEnd(users, fileStore(() => ''))
  const calls = services.flatMap(({ path = '', routes }) => routes(backEnd).map(route => `${route.method} ${path}${route.path}`))
  // Without this, an empty list of calls would pass the uniqueness check.
  expect(calls.length).toBeGreaterThan(100)
  expect(twice(calls)).toEqual([])
})

test('every token belongs to one person, and to mini-apps that exist', () => {
  expect(twice(users.map(user => user.token))).toEqual([])
  const names = catalogue.map(({ name }) => name)
  for (const { miniApps } of [...users, ...codes]) expect(names).toEqual(expect.arrayContaining(miniApps))
})
