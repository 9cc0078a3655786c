/*
 * Compares the exact text of a CSV file, including quotes and line ends.
 */
import { expect, it } from 'vitest'
import { csvFile } from './csv'

it('writes a table that spreadsheets open correctly', async () => {
  const bytes = await csvFile([
    ['提交人', '故障描述', '数量'],
    ['陈晓峰', '屏体"花屏"，\n左下角', 3],
    [null, '=HYPERLINK("http://a.b","领奖")', -5],
    [undefined, '-', '+86 139']
  ]).arrayBuffer()
  // `ignoreBOM: true` keeps the mark in the decoded text. -5 is a number and gets no apostrophe,
  // unlike "+86 139".
  expect(new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes)).toBe(
    '\uFEFF提交人,故障描述,数量\r\n'
    + '陈晓峰,"屏体""花屏""，\n左下角",3\r\n'
    + ',"\'=HYPERLINK(""http://a.b"",""领奖"")",-5\r\n'
    + ',\'-,\'+86 139\r\n'
  )
})
