import { computed, ref } from 'vue'
import { dataOf } from '@/api/reply'
import { useLoaded } from '@/composables/useLoaded'
import { $http, user } from '../../app'
import { withNames, type MediaPoint } from '../../mediaPoints'
import type { Id } from '../../projects'

/**
 * Loads a media point, the options of its form, and the user's `customerFlag`. `point` is the stored point with the user's
 * changes: a reload shows its new state and keeps the input, unless the point can't be edited any more.
 */
export function usePoint(projectId: Id, mediaNum: string, canEdit: (point: MediaPoint) => boolean) {
  const loaded = useLoaded(async () => {
    const [stored, dictionary, { customerFlag }] = await Promise.all([
      dataOf($http.getMediaDetail({ projectId, mediaNum })), dataOf($http.getAdvertisingMediaParameter()), user.needed()
    ])
    return stored && { stored: { ...stored, projectId }, dictionary: dictionary ?? {}, customerFlag }
  })
  const changes = ref<Partial<MediaPoint>>({})
  const editable = computed(() => canEdit(loaded.record.value.stored!))
  const point = computed(() => withNames({ ...loaded.record.value.stored!, ...(editable.value && changes.value) }, loaded.record.value.dictionary!))
  const change = (fields: Partial<MediaPoint>) => void Object.assign(changes.value, fields)
  return { loaded, point, editable, change }
}
