import { expect, it } from 'vitest'
import { lookupOf } from './boardingCode'

const host = '/gateway'

it.each([
  ['a bar counter', `${host}/s?CHN=orderfood&qrCode=2641BAR1&type=BAR`, 'getTrainByPqCode', { pqCode: '2641BAR1' }],
  ['an armrest', `${host}/s?CHN=other&qrCode=A%201`, 'getTrainByPqCode', { pqCode: 'A%201' }],
  ['no code', `${host}/s?CHN=orderfood`, 'getTrainByPqCode', { pqCode: undefined }],
  ['the operator\'s address and an old code', `${host}/PQ/2641`, 'getTrainInfoByPqCode', { pqCode: '2641' }],
  ['an old code', 'https://codes.example/PQ/s?a=1&gt=26=41&gt=2', 'getTrainInfoByGtCode', { gtCode: '26' }],
  ['an old code that ends at a second "?"', 'https://codes.example/PQ/s?gt=2641?x=1', 'getTrainInfoByGtCode', { gtCode: '2641' }],
  ['an old code without a query', 'https://codes.example/PQ/gt2641', 'getTrainInfoByGtCode', { gtCode: '' }]
])('a text with %s is looked up', (_, text, call, sent) => {
  expect(lookupOf(text)).toEqual({ call, sent })
})

it.each(['https://elsewhere.example/?CHN=orderfood&qrCode=A1', `${host}.elsewhere.example/s?CHN=orderfood&qrCode=A1`, 'pq2641'])('%s is not a train\'s code', text => {
  expect(lookupOf(text)).toBeUndefined()
})
