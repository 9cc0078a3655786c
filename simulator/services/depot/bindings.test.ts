// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import { freshDepot } from './testing'

let depot: ReturnType<typeof freshDepot>
beforeEach(() => { depot = freshDepot() })

test('a user has to remove a binding before adding another', async () => {
  // Uses a short number, lower case and no depot, so the last check also shows that add stores the
  // full number, the upper-case train number and the train set's own depot.
  const next = { bottomNo: '2655', trainCode: 'g1031', trainHouse: null }
  const bound = await depot.section.post('/bottomMapping/getMapping')
  expect(bound).toMatchObject({ bottomNo: 'CRH380A-2641', trainCode: 'G1025' })
  expect(await depot.section.refused('/bottomMapping/add', next)).toContain('CRH380A-2641')
  // The administrator may delete bindings but doesn't own this one. It is looked up by id and
  // token together and so isn't found.
  expect(await depot.administrator.refused('/bottomMapping/delete', bound)).toContain('已解绑')

  await depot.section.post('/bottomMapping/delete', bound)
  expect(await depot.section.post('/bottomMapping/getMapping')).toBeNull()
  await depot.section.post('/bottomMapping/add', next)
  expect(await depot.section.post('/bottomMapping/getMapping'))
    .toMatchObject({ bottomNo: 'CRH380A-2655', trainCode: 'G1031', trainHouse: '临江动车所' })
})

// CRH fits several train sets and 9999 none; both get the empty suggestion. The last row has lower
// case and a trailing blank.
test.each([
  ['CRH', { trainCodeList: [], trainHouse: '' }],
  ['9999', { trainCodeList: [], trainHouse: '' }],
  ['2641', { trainCodeList: ['G1025', 'G1026'], trainHouse: '临江动车所' }],
  ['crh5a-5041 ', { trainCodeList: ['D6027', 'D6028'], trainHouse: '青岚动车运用所' }]
])('train numbers are suggested once the text matches one train set: %s', async (bottomNo, suggestion) => {
  expect(await depot.section.post('/bottomMapping/findTrain', { bottomNo, planDate: '2024-05-15' })).toEqual(suggestion)
})

// The administrator starts without a binding; otherwise the demand to unbind first would come
// before the missing train number.
test.each([
  ['请输入车底号', { bottomNo: '', trainCode: 'G1' }],
  ['请输入车次号', { bottomNo: '2641', trainCode: '' }],
  ['车底号CRH不存在，请输入完整的车底号', { bottomNo: 'CRH', trainCode: 'G1' }]
])('a binding is refused: %s', async (reason, binding) => {
  expect(await depot.administrator.refused('/bottomMapping/add', binding)).toBe(reason)
})
