import { watch, type Ref } from 'vue'
import type { Option } from '@/common/utils/options'
import { useWholeList } from '@/composables/usePagedList'
import { $http, dataOf } from '../../app'
import type { Category, Names } from '../../endpoints'
import { hasToiletNumber, type Id } from '../../problems'
import type { Draft } from './draft'

const optionsFrom = (names: Names = {}) => Object.entries(names).map(([value, label]) => ({ label, value }))

/** Adds the form's current value to the options if the service no longer lists it. */
const withCurrent = <Value extends Id>(options: Option<Value>[], value: Value, label: string) =>
  (!value || !label || options.some(option => String(option.value) === String(value)) ? options : [...options, { label, value }])

/** A group of problem types, or one of them. */
export interface TypeNode {
  label: string
  children?: TypeNode[]
  type?: Category
}

/** The options for a problem's fields. When a choice changes, those that depend on it are cleared and their options reloaded. */
export function useChoices(draft: Ref<Draft>) {
  const sections = useWholeList(async () => {
    const options = optionsFrom(await dataOf($http.getSectionList()))
    return withCurrent(options, String(draft.value.sectionId ?? ''), draft.value.sectionName)
  })
  const types = useWholeList<TypeNode>(async () => Object.entries((await dataOf($http.getProblemCategory())) ?? {})
    .map(([label, types]) => ({ label, children: (types ?? []).map(type => ({ label: type.questionName, type })) })))
  void sections.next()
  void types.next()

  const stations = useWholeList(async () => {
    const { sectionId } = draft.value
    if (!sectionId) return []
    const options = ((await dataOf($http.getStationList({ sectionId }))) ?? []).map(({ id, stationName }) => ({ label: stationName, value: id }))
    return withCurrent(options, draft.value.stationId, draft.value.stationName)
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

  // Compare texts: the id is 601 from the service, but "601" once it is chosen.
  watch(() => String(draft.value.sectionId ?? ''), (_, before) => {
    if (before !== undefined) {
      Object.assign(draft.value, { stationId: '', stationName: '', toiletNumber: '', sectionManagerId: '', sectionManagerName: '', accompanyInspectorName: '' })
    }
    void stations.reset()
    void managers.reset()
  }, { immediate: true })
  watch(() => String(draft.value.stationId ?? ''), () => (draft.value.toiletNumber = ''))
  watch(() => hasToiletNumber(draft.value) && draft.value.stationId, station => void (station ? toilets.reset() : toilets.clear()), { immediate: true })

  // A single manager is chosen automatically.
  watch(managers.rows, rows => {
    if (rows.length === 1 && !draft.value.sectionManagerId) Object.assign(draft.value, { sectionManagerId: rows[0]!.value, sectionManagerName: rows[0]!.label })
  })
  const typeOf = (id: unknown) => types.rows.value.flatMap(({ children = [] }) => children).filter(({ type }) => String(type!.id) === String(id)).at(-1)?.type
  // The last input only contains the id of the type, but its name decides whether a toilet number is needed.
  watch(types.rows, () => (draft.value.problemTypeName ||= typeOf(draft.value.problemTypeId)?.categoryName ?? ''))

  return { sections, types, stations, managers, toilets, typeOf }
}
