/*
 * Checks the rules for media points: who may edit, which action comes next, how areas and sizes
 * are computed and checked, and how chosen options get their names. The functions are pure, so the
 * cases need neither a service nor a page.
 */
import { expect, it, test } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { actionOf, areaOf, canEdit, positionsAt, sizeChecks, withNames, type MediaPoint } from './mediaPoints'

it.each([
  [0, true], [1, true], [2, true], [3, false], [4, true], [5, true], [6, false], [7, false], [8, true], [undefined, false]
])('a point with status %s can be edited: %s, but not by its supervisor', (mediaStatus, changes) => {
  // 0 and null both mean that the user doesn't supervise the point; 1 blocks editing whatever the
  // status.
  expect([0, null, 1].map(supervisionFlag => canEdit({ mediaStatus, supervisionFlag }))).toEqual([changes, changes, false])
})

test('the action of a point has the name of its first button', () => {
  expect(actionOf({ extInfo: '{"bizType":0,"opt":[{"buttonDesc":"尺寸确认"},{"buttonDesc":"其他"}]}' })).toEqual({ kind: 0, name: '尺寸确认' })
  // An empty button list, the JSON text "null", an empty text and null all mean that there is no
  // action.
  expect(['{"bizType":2,"opt":[]}', 'null', '', null].map(extInfo => actionOf({ extInfo }))).toEqual([undefined, undefined, undefined, undefined])
})

// Results are texts with six decimals, which hides the floating-point error of 0.1 × 0.2. A
// missing side gives the number 0, not a text.
it.each([
  ['12.345', '2', '24.690000'], ['0.1', '0.2', '0.020000'], [2.4, 1.2, '2.880000'], ['2.', '3', '6.000000'], ['', '2', 0], [0, '2', 0], [undefined, 2, 0]
])('the area of %s by %s metres is %s', (length, height, area) => {
  expect(areaOf(length, height)).toBe(area)
})

const point: MediaPoint = { id: 1, mediaNum: 'A1', mediaLength: '2', mediaWidth: 1, frameLength: 2, frameWidth: 1, polishLength: 2, polishWidth: 1 }

// The second case breaks two sizes, and the message names the media size because it is checked
// first. "0.000" is a non-empty text, but fails since it is compared as a number.
it.each([
  [{}, undefined],
  [{ mediaLength: '0', frameWidth: '' }, '请检查媒体尺寸长高是否为0或空！'],
  [{ frameWidth: '', polishLength: null }, '请检查画面尺寸长高是否为0或空！'],
  [{ polishLength: '0.000' }, '请检查见光尺寸长高是否为0或空！']
])('a point with %o gets the message %s', (more, failure) => {
  expect(firstFailure(sizeChecks({ ...point, ...more }, '长高'))).toBe(failure)
})

test('positions depend on the place, and chosen values are sent with their names', () => {
  const dictionary = {
    mediaLocation: [{ dicId: 1, dicValue: '候车厅', dicPingyin: 'hct' }, { dicId: 2, dicValue: '出站口', dicPingyin: 'czk' }],
    mediaPhysicalLocation: [{ dicId: 11, dicValue: '东侧', dicTypeRemark: 'hct' }, { dicId: 12, dicValue: '南墙', dicTypeRemark: 'czk' }]
  }
  // The text "2" finds the place with `dicId` 2, whose keyword "czk" leads to position 12.
  expect(positionsAt(dictionary, '2').map(({ dicId }) => dicId)).toEqual([12])
  expect(positionsAt(dictionary, undefined)).toEqual([])
  expect(positionsAt({}, 1)).toEqual([])
  // Outdated names are replaced by those of the chosen ids, but the material keeps its name
  // because the dictionary has no `phcz` list.
  expect(withNames({ ...point, mediaLocation: '2', mediaLocationName: '候车厅', physicalPosition: 12, location: '东侧', inkjetMaterialId: 5, inkjetMaterial: '灯布' }, dictionary))
    .toMatchObject({ mediaLocationName: '出站口', location: '南墙', inkjetMaterial: '灯布' })
})
