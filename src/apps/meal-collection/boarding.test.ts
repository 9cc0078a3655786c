/*
 * Checks that the boarding record survives each form of launch text, read through `window.host` as
 * in the app.
 */
import { expect, it } from 'vitest'
import { $getTrainInfo, readBoardingLaunch } from './boarding'

/**
 * The lone percent sign makes URI decoding throw, and the inner quotes break the JSON if their
 * escapes get lost.
 */
const board = { name: '林安', route: '京广 "高铁" 100%' }
const text = JSON.stringify({ token: 'login-1', board })
const textual = JSON.stringify({ token: 'login-1', board: JSON.stringify(board) })

it.each([
  ['a record', text],
  ['its JSON text', textual],
  ['an encoded launch text', encodeURIComponent(textual)],
  ['a JSON text whose quotes were not escaped', '{"token":"login-1","board":"{"name":"林安","route":"京广 \\"高铁\\" 100%"}"}']
])('reads the boarding record from %s', (_, launchText) => {
  window.host = { launchText }
  expect($getTrainInfo()).toEqual(board)
  expect(readBoardingLaunch(launchText).token).toBe('login-1')
})

// An empty name counts as not having boarded.
it.each([[undefined], [''], ['no launch text'], ['{"board":{"name":""}}'], ['{"board":"no record"}']])('finds no boarding record in %j', launchText => {
  window.host = { launchText }
  expect($getTrainInfo()).toBeNull()
})
