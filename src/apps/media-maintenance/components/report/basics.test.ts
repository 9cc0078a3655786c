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

/** Calls for a department's manager, each answered when the test says so. */
let managers: { department: string | null; answer: (userName: string) => Promise<unknown>; refuse: () => Promise<unknown> }[]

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
      return new Promise(resolve => managers.push({
        department: new URL(url, 'http://a').searchParams.get('manageCompanyName'),
        answer: userName => (resolve(reply({ userId: 1, userName })), flushPromises()),
        refuse: () => (resolve({ statusCode: 200, header: {}, data: { returnCode: '500' } }), flushPromises())
      }))
    }
  }
})

async function opened(handed: Partial<Basics>) {
  const start = useBasics(handed)
  void start.settle()
  await flushPromises()
  return start
}

it('lets the manager of the department chosen last approve', async () => {
  const { basics, choosePlace } = await opened({ unit, department: south })
  choosePlace({ unit, department: main })
  await managers[1]!.answer('何俊杰')
  await managers[0]!.answer('周文静')
  expect(managers.map(({ department }) => department)).toEqual(['云州南站经营部', '云州站经营部'])
  expect(basics.approver).toEqual({ id: 1, name: '何俊杰' })
})

it('keeps the approver whom the user has named, however late the manager arrives', async () => {
  const { basics, chooseApprover } = await opened({ unit, department: south })
  chooseApprover(byHand)
  await managers[0]!.answer('周文静')
  expect(basics.approver).toEqual(byHand)

  const quick = useBasics({ unit, department: south })
  const settled = quick.settle()
  quick.chooseApprover(byHand)
  await settled
  expect(managers).toHaveLength(1)
})

it('is ready to be sent once it is known who approves, from its opening on', async () => {
  const { naming, settle } = useBasics({ unit, department: south })
  void settle()
  expect(naming.value).toBeInstanceOf(Promise)
  await flushPromises()
  expect(naming.value).toBeInstanceOf(Promise)
  await managers[0]!.answer('周文静')
  expect(naming.value).toBeUndefined()
})

it('has no approver from another department, even when the new manager is not told', async () => {
  const { basics, naming, choosePlace } = await opened({ unit, department: south, approver: byHand })
  choosePlace({ unit, department: main })
  expect(basics.approver).toBeUndefined()
  expect(naming.value).toBeInstanceOf(Promise)
  await managers[1]!.refuse()
  expect(basics.approver).toBeUndefined()
  expect(naming.value).toBeUndefined()
})

it('still waits for the manager when a station is chosen meanwhile', async () => {
  const { basics, choosePlace } = await opened({ unit, department: south })
  choosePlace({ unit, department: south, station })
  await managers[0]!.answer('周文静')
  expect(basics.approver).toMatchObject({ name: '周文静' })
})

it('forgets what belonged to the place before', async () => {
  const { basics, choosePlace } = await opened({ unit, department: south, station, medium, approver: byHand })
  choosePlace({ unit, department: south, station: { id: 41002, name: '云州西站' } })
  expect(basics).toMatchObject({ medium: undefined, approver: byHand })
  choosePlace({ unit })
  expect(basics).toMatchObject({ department: undefined, station: undefined, approver: undefined })
})

it('drops a kept department only when the unit on the form does not have it', async () => {
  expect((await opened({ unit, department: { ...south, deptId: '3110' } })).basics.department).toMatchObject({ deptName: '云州南站经营部' })
  expect((await opened({ unit, department: { deptId: 3180, deptName: '云州分公司工程部' } })).basics.department).toBeUndefined()
})
