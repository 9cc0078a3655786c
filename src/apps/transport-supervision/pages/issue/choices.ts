import { watch, type Ref } from 'vue'
import type { Option } from '@/common/utils/options'
import { useWholeList } from '@/composables/usePagedList'
import { $http, dataOf } from '../../app'
import type { Category, Names } from '../../endpoints'
import { isOfToilet, type Id } from '../../problems'
import type { Draft } from './draft'

const optionsFrom = (names: Names = {}) => Object.entries(names).map(([value, label]) => ({ label, value }))

/** What the form holds can be chosen again, also where the service no longer lists it. */
const withHeld = <Value extends Id>(options: Option<Value>[], value: Value, label: string) =>
  (!value || !label || options.some(option => String(option.value) === String(value)) ? options : [...options, { label, value }])

/** A group of problem types, or one of them. */
export interface TypeNode {
  label: string
  children?: TypeNode[]
  type?: Category
}

/** What there is to choose from for a problem. What hangs on an earlier choice goes when that changes, and is asked for again. */
export function useChoices(draft: Ref<Draft>) {
  const sections = useWholeList(async () => {
    const options = optionsFrom(await dataOf($http.getSectionList()))
    return withHeld(options, String(draft.value.sectionId ?? ''), draft.value.sectionName)
  })
  const types = useWholeList<TypeNode>(async () => Object.entries((await dataOf($http.getProblemCategory())) ?? {})
    .map(([label, types]) => ({ label, children: (types ?? []).map(type => ({ label: type.questionName, type })) })))
  void sections.next()
  void types.next()

  const stations = useWholeList(async () => {
    const { sectionId } = draft.value
    if (!sectionId) return []
    const options = ((await dataOf($http.getStationList({ sectionId }))) ?? []).map(({ id, stationName }) => ({ label: stationName, value: id }))
    return withHeld(options, draft.value.stationId, draft.value.stationName)
  })
  const managers = useWholeList(async () => {
    const { sectionId } = draft.value
    return sectionId ? optionsFrom(await dataOf($http.getSectionUser({ id: sectionId }))) : []
  })
  const toilets = useWholeList(async () => {
    const { stationId } = draft.value
    const [station] = (await dataOf($http.getToiletByStation({ stationId }))) ?? []
    return (station?.toiletList ?? []).map(({ toiletNumber }) => ({ label: toiletNumber, value: toiletNumber }))
  })

  // As texts: a choice gives "601" where the service has 601.
  watch(() => String(draft.value.sectionId ?? ''), (_, before) => {
    if (before !== undefined) {
      Object.assign(draft.value, { stationId: '', stationName: '', toiletNumber: '', sectionManagerId: '', sectionManagerName: '', accompanyInspectorName: '' })
    }
    void stations.reset()
    void managers.reset()
  }, { immediate: true })
  watch(() => String(draft.value.stationId ?? ''), () => (draft.value.toiletNumber = ''))
  watch(() => isOfToilet(draft.value) && draft.value.stationId, station => void (station ? toilets.reset() : toilets.clear()), { immediate: true })

  // The only one there is needs no choice.
  watch(managers.rows, rows => {
    if (rows.length === 1 && !draft.value.sectionManagerId) Object.assign(draft.value, { sectionManagerId: rows[0]!.value, sectionManagerName: rows[0]!.label })
  })
  const typeOf = (id: unknown) => types.rows.value.flatMap(({ children = [] }) => children).findLast(({ type }) => String(type!.id) === String(id))?.type
  // What was entered last names its type by the id alone; by the name, a station is asked for the toilet.
  watch(types.rows, () => (draft.value.problemTypeName ||= typeOf(draft.value.problemTypeId)?.categoryName ?? ''))

  return { sections, types, stations, managers, toilets, typeOf }
}
