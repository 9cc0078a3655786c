/*
 * Runs sample scan texts through the three classifiers of a train code and compares the results
 * with a table. The operator check reads the raw text, because it needs the host, while the
 * ordering and spare checks take the object parsed from it.
 */
import { expect, it } from 'vitest'
import { isOperatorCode, isOrderingCode, isSpareCode, readTrainCode } from './trainCode'

const host = '/gateway'

// The flags stand for operator, ordering and spare, in that order. They are independent: a foreign
// host still counts as ordering if CHN says so. In the user name row, ":8443" is followed by "@"
// instead of "/", "?" or the end, so the host doesn't match.
it.each([
  ['an armrest code', `${host}/o?CHN=orderfood&qrCode=A1&type=ARMRSET`, true, true, false],
  ['a spare code', `${host}/o?CHN=orderfood&qrCode=00PV7&type=ARMRSET`, true, true, true],
  ['a code with the spare mark in lower case', `${host}/o?CHN=orderfood&qrCode=00pv7`, true, true, false],
  ['a host with a port', `${host}:8443/o?CHN=orderfood&qrCode=A1`, true, true, false],
  ['the operator\'s host and a port as a user name', `${host}:8443@elsewhere.example/o?CHN=orderfood&qrCode=A1`, false, true, false],
  ['an empty id', `${host}/o?CHN=orderfood&qrCode=`, false, true, false],
  ['the operator\'s host in the query of another one', `https://elsewhere.example/?to=${host}/&qrCode=A1`, true, false, false],
  ['a host that begins like the operator\'s', `${host}.elsewhere.example/o?CHN=orderfood&qrCode=A1`, false, true, false],
  ['the operator\'s host followed by "&"', `${host}&.elsewhere.example/o?CHN=orderfood&qrCode=A1`, false, true, false],
  ['another host', 'https://elsewhere.example/?CHN=orderfood&qrCode=A1', false, true, false],
  ['a text without a query', 'CRH380AL-2541', false, false, false]
])('%s', (_, text, operator, ordering, spare) => {
  const code = readTrainCode(text)
  expect([isOperatorCode(text), isOrderingCode(code), isSpareCode(code)]).toEqual([operator, ordering, spare])
})
