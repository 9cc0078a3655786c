/*
 * Tests the rules for distribution boxes: who may change them, when their circuits are created,
 * when they count as complete, and how the panels of the circuits open and close. The functions
 * take plain values and return new ones, so no page is needed.
 */
import { expect, it, test } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { canEdit, canReview, circuitsOf, completeness, toggleAllPanels, togglePanel, type Box, type Circuit } from './boxes'

// Editing needs status 2 with flag 0, and reviewing needs status 3 with flag 1. No pair allows
// both.
it.each([
  [1, 0, false, false], [2, 0, true, false], [2, 1, false, false], [3, 0, false, false], [3, 1, false, true], [4, 1, false, false]
])('a box with status %i and supervision flag %i can be edited: %s, reviewed: %s', (status, supervisionFlag, edit, review) => {
  expect([canEdit({ status, supervisionFlag }), canReview({ status, supervisionFlag })]).toEqual([edit, review])
})

/**
 * The value is null unless given, which `completeness` treats as not filled in.
 */
const circuit = (circuitSeq: number, circuitValue: Circuit['circuitValue'] = null): Circuit => ({ circuitSeq, circuitType: 1, circuitValue })

test('circuits are created only for a box in work that has none', () => {
  // The number may come as a text: '3' gives circuits numbered from 1 to 3.
  expect(circuitsOf({ status: 2, circuitsNum: '3' })).toEqual([circuit(1), circuit(2), circuit(3)])
  // Circuits that exist are kept as they are, even if there are fewer than `circuitsNum`.
  expect(circuitsOf({ status: 2, circuitsNum: 3, boxCircuitResultList: [circuit(1, 5)] })).toEqual([circuit(1, 5)])
  expect(circuitsOf({ status: 3, circuitsNum: 3, boxCircuitResultList: null })).toEqual([])
})

/**
 * The zero in `threePhaseCurrentB` is deliberate: it counts as filled in, unlike an empty text or
 * null.
 */
const whole: Box = {
  id: 1, projectId: 1, distributionBoxName: '1号', circuitsNum: 1, status: 2, supervisionFlag: 0, threePhaseCurrentA: '1', threePhaseCurrentB: 0, threePhaseCurrentC: '2',
  voltage: 220, groundResistance: '4', incomingInsulationResistance: 9, threePhaseBalanceImg: 'a', systemImg: 'b', distributionBoxImg: 'c', boxCircuitResultList: [circuit(1, '20')]
}

// Only circuits in the list are checked, so an empty list passes although `circuitsNum` is 1.
it.each<[Partial<Box>, boolean]>([
  [{}, true], [{ boxCircuitResultList: [] }, true], [{ voltage: '' }, false], [{ groundResistance: null }, false], [{ systemImg: null }, false], [{ boxCircuitResultList: [circuit(1, 3), circuit(2)] }, false]
])('a box with %o is complete: %s', (more, complete) => {
  expect(firstFailure(completeness({ ...whole, ...more }))).toBe(complete ? undefined : '请检查信息是否填写完整！')
})

test('once all panels were opened one by one, the button for all closes them', () => {
  const circuits = [circuit(1), circuit(2)]
  // The last argument is the number of circuits. Opening panel 2 beside panel 1 reaches it, which
  // sets `all`.
  const both = togglePanel({ open: [1], all: false }, 2, 2)
  expect(both).toEqual({ open: [1, 2], all: true })
  // Panel 1 is closed again first, yet the button still closes the rest instead of reopening it.
  expect(toggleAllPanels(togglePanel(both, 1, 2), circuits)).toEqual({ open: [], all: false })
  expect(toggleAllPanels({ open: [1], all: false }, circuits)).toEqual({ open: [1, 2], all: true })
  // With a single circuit, its open panel is enough for the button to close it, even though `all`
  // is false.
  expect(toggleAllPanels({ open: [1], all: false }, [circuit(1)]).open).toEqual([])
})
