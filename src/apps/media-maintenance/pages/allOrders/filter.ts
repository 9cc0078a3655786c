import { reactive } from 'vue'
import { diagnosisOf, type Diagnosis } from '../../components/report/diagnosis'
import type { Place } from '../../components/report/basics'

/** The two lists of the data management: 0 daily inspections, 1 faults. */
export type Kind = 0 | 1
/** An address brings the number as a text. */
export const kindOf = (value: unknown): Kind => (Number(value) ? 1 : 0)

type Days = readonly [first: string, last: string]

/** What narrows a list. */
export interface Filter extends Diagnosis {
  created?: Days
  inspected?: Days
  submitterName: string
  place: Place
  /** Daily inspections: the classes of work; none for all. */
  classes: readonly string[]
  /** Daily inspections: in order; faults: the firm came late. */
  verdict?: boolean
}

export const noFilter = (): Filter => ({ submitterName: '', place: {}, classes: [], ...diagnosisOf() })

/** The filters in force, one for each list. */
export const filters = reactive<[Filter, Filter]>([noFilter(), noFilter()])
export const clearFilters = (): void => void filters.splice(0, 2, noFilter(), noFilter())

/** What is ticked in the forms stays so while the mini-app runs, whichever screen is opened meanwhile. */
export const ticks = reactive({ classes: [] as string[], fields: [[], []] as [string[], string[]] })

/** Of two boxes that stand for yes and no, one alone narrows. */
export const verdictOf = (ticked: readonly boolean[]): boolean | undefined => (ticked.length === 1 ? ticked[0] : undefined)

export function queryOf(kind: Kind, filter: Filter) {
  const { created, inspected, place, verdict } = filter
  const flag = verdict === undefined ? '' : Number(verdict)
  return {
    createTimeBegin: created?.[0] ?? '',
    createTimeEnd: created?.[1] ?? '',
    inspectDateBegin: inspected?.[0] ?? '',
    inspectDateEnd: inspected?.[1] ?? '',
    submitterName: filter.submitterName,
    stationId: place.station?.id ?? '',
    companyId: place.unit?.deptId ?? '',
    deptId: place.department?.deptId ?? '',
    ...(kind === 0
      ? { isCheckOk: flag, workTypeList: filter.classes }
      : { isTimeout: flag, faultSmallTypeDicId: filter.smallType?.dictCode, faultPhenomenonId: filter.finding.faultPhenomenonId })
  }
}
