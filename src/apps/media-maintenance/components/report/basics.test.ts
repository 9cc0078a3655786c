/*
 * Checks how a report's first fields depend on each other, above all how the approver follows the
 * department while lookups are still running. The fake host answers department lists at once but
 * holds each manager request in `managers`, so a test decides when and in which order the answers
 * arrive. The index in `managers` is the order in which the requests were sent.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import type { HttpCall, HttpReply } from '@/platform/host'
import { useBasics, type Basics } from './basics'

const unit = { deptId: 3100, deptName: '云州分公司' }
const south = { deptId: 3110, deptName: '云州南站经营部' }
const main = { deptId: 3120, deptName: '云州站经营部' }
const station = { id: 41001, name: '云州南站' }
const medium = { mediaNum: 'YZN-HD-001', mediaId: 60001 }
const byHand = { id: 7, name: '阿依努尔' }

/** Pending requests for a department's manager. Each test answers them when it needs to. */
let managers: { department: string | null; answer: (userName: string) => Promise<unknown>; refuse: () => Promise<unknown>; drop: () => Promise<unknown> }[]

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  managers = []
  const reply = (data: unknown): HttpReply => ({ statusCode: 200, header: {}, data: { returnCode: '200', data } })
  window.host = {
    send: ({ url, body }: HttpCall) => {
      if (url.includes('/rm/treeselect')) {
        const own = body?.includes('3100') ? [south, main] : []
        return Promise.resolve(reply({ manageDeptList: own.map(({ deptId, deptName }) => ({ manageDeptId: deptId, manageDeptName: deptName })) }))
      }
      return new Promise((resolve, reject) => managers.push({
        department: new URL(url, 'http://a').searchParams.get('manageCompanyName'),
        // Returns the flush, so a test that awaits `answer` continues after the form has handled
        // the reply.
        answer: userName => (resolve(reply({ userId: 1, userName })), flushPromises()),
        refuse: () => (resolve({ statusCode: 200, header: {}, data: { returnCode: '500' } }), flushPromises()),
        drop: () => (reject({ errMsg: 'offline' }), flushPromises())
      }))
    }
  }
})

/**
 * `initialize` isn't awaited, because its promise also covers the manager request, which stays
 * open until the test answers it. The flush only gets the form past the department list, so that
 * `managers[0]` exists.
 */
async function opened(initial: Partial<Basics>) {
  const form = useBasics(initial)
  void form.initialize()
  await flushPromises()
  return form
}

it('sets the manager of the last chosen department as the approver, even if an earlier answer arrives later', async () => {
  const { basics, choosePlace } = await opened({ unit, department: south })
  choosePlace({ unit, department: main })
  // The later request is answered first; the answer for the earlier department then counts as
  // superseded and is ignored.
  await managers[1]!.answer('何俊杰')
  await managers[0]!.answer('周文静')
  expect(managers.map(({ department }) => department)).toEqual(['云州南站经营部', '云州站经营部'])
  expect(basics.approver).toEqual({ id: 1, name: '何俊杰' })
})

it('keeps the approver that the user chose if the manager arrives later', async () => {
  const { basics, chooseApprover } = await opened({ unit, department: south })
  chooseApprover(byHand)
  await managers[0]!.answer('周文静')
  expect(basics.approver).toEqual(byHand)

  // Here the user chooses before the department list has arrived, so no manager request is sent
  // and the count stays at the one from above.
  const quick = useBasics({ unit, department: south })
  const settled = quick.initialize()
  quick.chooseApprover(byHand)
  await settled
  expect(managers).toHaveLength(1)
})

it('has a pending manager request from the start until the answer arrives', async () => {
  const { approverSettled, initialize } = useBasics({ unit, department: south })
  void initialize()
  // The department list is still loading, but the lookup already counts as pending, so a report
  // sent this early would wait too.
  expect(approverSettled()).toBeInstanceOf(Promise)
  await flushPromises()
  expect(approverSettled()).toBeInstanceOf(Promise)
  await managers[0]!.answer('周文静')
  expect(approverSettled()).toBeUndefined()
})

it('keeps the approver if the department has no manager, but asks again if no answer came', async () => {
  const { basics, approverSettled, choosePlace } = await opened({ unit, department: south, approver: byHand })
  choosePlace({ unit, department: main })
  // A refusal is an answer, so nothing is left to wait for. A dropped connection isn't, so the
  // next `approverSettled` call sends the request again.
  await managers[1]!.refuse()
  expect(basics.approver).toEqual(byHand)
  expect(approverSettled()).toBeUndefined()

  choosePlace({ unit, department: south })
  await managers[2]!.drop()
  expect(basics.approver).toEqual(byHand)
  const settled = approverSettled()
  // Lets the repeated request reach the host before `managers[3]` is read.
  await flushPromises()
  await managers[3]!.answer('周文静')
  await settled
  expect(basics.approver).toMatchObject({ name: '周文静' })
})

it('still sets the manager if a station is chosen before the answer arrives', async () => {
  const { basics, choosePlace } = await opened({ unit, department: south })
  // Choosing a station neither starts a new lookup nor drops the running one.
  choosePlace({ unit, department: south, station })
  await managers[0]!.answer('周文静')
  expect(basics.approver).toMatchObject({ name: '周文静' })
})

it('clears the fields that depend on the changed place', async () => {
  const { basics, choosePlace } = await opened({ unit, department: south, station, medium, approver: byHand })
  // A copy of the station with the same id counts as unchanged, so the medium stays. Another id
  // clears only the medium, and a place without a department clears the approver too.
  choosePlace({ unit, department: south, station: { ...station } })
  expect(basics).toMatchObject({ medium, approver: byHand })
  choosePlace({ unit, department: south, station: { id: 41002, name: '云州西站' } })
  expect(basics).toMatchObject({ medium: undefined, approver: byHand })
  choosePlace({ unit })
  expect(basics).toMatchObject({ department: undefined, station: undefined, approver: undefined })
})

it('clears the default department only if it does not belong to the unit', async () => {
  // The string '3110' matches the numeric id in the unit's list, so the department stays; 3180
  // isn't in the list.
  expect((await opened({ unit, department: { ...south, deptId: '3110' } })).basics.department).toMatchObject({ deptName: '云州南站经营部' })
  expect((await opened({ unit, department: { deptId: 3180, deptName: '云州分公司工程部' } })).basics.department).toBeUndefined()
})
