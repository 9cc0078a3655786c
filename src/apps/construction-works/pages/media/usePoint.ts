import { computed, ref } from 'vue'
import { dataOf } from '@/api/reply'
import { useLoaded } from '@/composables/useLoaded'
import { useWholeList } from '@/composables/usePagedList'
import { $http, user } from '../../app'
import { choicesOf, isSameValue, withNames, type Dictionary, type MediaPoint, type Term } from '../../mediaPoints'
import type { Id } from '../../projects'

/**
 * Loads a media point, the options of its form, and the user's `customerFlag`. Only the point itself is needed to go on.
 * `point` is the stored point with the user's changes: a reload shows its new state and keeps the input, unless the point
 * can't be edited any more.
 */
export function usePoint(projectId: Id, mediaNum: string, canEdit: (point: MediaPoint) => boolean) {
  const loaded = useLoaded(async () => {
    const [stored, colleague] = await Promise.all([dataOf($http.getMediaDetail({ projectId, mediaNum })), user.needed().catch(() => undefined)])
    return stored && { stored: { ...stored, projectId }, customerFlag: colleague?.customerFlag }
  })

  /** A list with one item, so that the controls can show that it is loading, and offer another try. */
  const dictionaries = useWholeList(async () => [await dataOf($http.getAdvertisingMediaParameter()) ?? {}])
  void dictionaries.next()
  const dictionary = computed((): Dictionary => dictionaries.rows.value[0] ?? {})
  const options = (termsOf: (dictionary: Dictionary) => Term[] | null | undefined) => ({ ...dictionaries, rows: computed(() => choicesOf(termsOf(dictionary.value))) })

  const changes = ref<Partial<MediaPoint>>({})
  const editable = computed(() => canEdit(loaded.record.value.stored!))
  const point = computed(() => withNames({ ...loaded.record.value.stored!, ...(editable.value && changes.value) }, dictionary.value))
  const change = (fields: Partial<MediaPoint>) => void Object.assign(changes.value, fields)
  /** Whether the user has changed something that isn't stored. */
  const isChanged = computed(() => {
    const { stored } = loaded.record.value
    return (Object.keys(changes.value) as (keyof MediaPoint)[]).some(name => !isSameValue(point.value[name], stored![name]))
  })
  return { loaded, options, point, editable, change, isChanged }
}
