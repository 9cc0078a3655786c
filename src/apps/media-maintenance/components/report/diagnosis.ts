import { sameCode } from '@/common/utils/codes'
import type { FaultType } from '../../faultTypes'
import type { Finding } from '../pickers/phenomenon'

/** What kind of fault it is, and how it shows. */
export interface Diagnosis {
  bigType?: FaultType
  smallType?: FaultType
  finding: Finding
}

/** Another big type brings small types and phenomena of its own. */
export const diagnosisOf = (bigType?: FaultType): Diagnosis => ({ bigType, smallType: bigType?.children?.[0], finding: { detailCase: '' } })

/** An earlier diagnosis among the types that there are now; the first type where there was none. */
export function resumed(types: readonly FaultType[], { bigType, smallType, finding }: Diagnosis): Diagnosis {
  const same = (list: readonly FaultType[] | null | undefined, type?: FaultType) => list?.find(({ dictCode }) => sameCode(dictCode, type?.dictCode ?? ''))
  const big = same(types, bigType)
  return big ? { bigType: big, smallType: same(big.children, smallType) ?? big.children?.[0], finding } : diagnosisOf(types[0])
}
