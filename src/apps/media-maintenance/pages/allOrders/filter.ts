import { reactive } from 'vue'
import { diagnosisOf, type Diagnosis } from '../../components/report/diagnosis'
import type { Place } from '../../components/report/basics'

/** The two lists of the data management: 0 daily inspections, 1 fault orders. */
export type Kind = 0 | 1
/** The page parameter is a text if the page was opened by its address. */
export const kindOf = (value: unknown): Kind => (Number(value) ? 1 : 0)

type Days = readonly [first: string, last: string]

export interface Filter extends Diagnosis {
  created?: Days
  inspected?: Days
  submitterName: string
  place: Place
  /** Only for daily inspections: the classes of work. Empty for all. */
  classes: readonly string[]
  /** For daily inspections: whether the devices work. For faults: whether the firm was late. Undefined for all. */
  verdict?: boolean
}

export const noFilter = (): Filter => ({ submitterName: '', place: {}, classes: [], ...diagnosisOf() })

/** The current filters, one for each list. */
export const filters = reactive<[Filter, Filter]>([noFilter(), noFilter()])
export const clearFilters = (): void => void filters.splice(0, 2, noFilter(), noFilter())

/** The ticked checkboxes of the filter and export pages. They are kept until the mini-app closes. */
export const ticks = reactive({ classes: [] as string[], fields: [[], []] as [string[], string[]] })

/** Converts the ticked yes and no checkboxes to a condition. Both or neither mean no condition. */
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
      : { isTimeout: flag, faultSmallTypeDicId: filter.subtype?.dictCode, faultPhenomenonId: filter.finding.faultPhenomenonId })
  }
}
