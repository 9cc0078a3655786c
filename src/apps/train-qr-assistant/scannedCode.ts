import { UserError } from '@/common/utils/messages'
import { scannedText, type ScmOptions } from '@/common/utils/scm'
import { isOrderingCode, readTrainCode, type TrainCode } from '@/utils/trainCode'

export const SCAN_AGAIN = '请再次扫描二维码奥~'

/** Scans one code of the ordering channel. Throws `SCAN_AGAIN` for any other code, and if none was read. */
export async function scannedCode(options?: ScmOptions): Promise<TrainCode> {
  const code = readTrainCode(await scannedText(options) ?? '')
  if (!isOrderingCode(code)) throw new UserError(SCAN_AGAIN)
  return code
}
