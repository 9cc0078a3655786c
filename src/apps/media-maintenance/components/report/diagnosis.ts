import { sameCode } from '@/common/utils/codes'
import type { FaultType } from '../../faultTypes'
import type { Finding } from '../pickers/phenomenon'

/** The types of a fault, and its phenomenon. */
export interface Diagnosis {
  mainType?: FaultType
  subtype?: FaultType
  finding: Finding
}

/** A new diagnosis with the first subtype and no phenomenon, since both depend on the main type. */
export const diagnosisOf = (mainType?: FaultType): Diagnosis => ({ mainType, subtype: mainType?.children?.[0], finding: { detailCase: '' } })

/** Finds the types of an earlier diagnosis in the loaded list. Selects the first type if they aren't in it. */
export function restoreDiagnosis(types: readonly FaultType[], { mainType, subtype, finding }: Diagnosis): Diagnosis {
  const same = (list: readonly FaultType[] | null | undefined, type?: FaultType) => list?.find(({ dictCode }) => sameCode(dictCode, type?.dictCode ?? ''))
  const main = same(types, mainType)
  return main ? { mainType: main, subtype: same(main.children, subtype) ?? main.children?.[0], finding } : diagnosisOf(types[0])
}
