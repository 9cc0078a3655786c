import { ref, type Ref } from 'vue'
import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { confirm, notice } from '@/common/utils/messages'
import { withLoading } from '@/common/utils/withLoading'
import { insist, markFailures, passes, provideChecks, type Checks } from '@/composables/checks'
import { useLoaded, type Loaded } from '@/composables/useLoaded'
import { useSubmit } from '@/composables/useSubmit'
import { onPullDown, usePage } from '@/platform/page'
import { usePicture } from './pictures'
import type { Id } from './records'

type Save<Form> = (form: Form) => Promise<Reply<Envelope>>

interface FormSettings<Form> {
  /** The name of what is saved, such as "店铺信息". */
  subject: string
  /** The page titles for adding and editing. */
  titles?: readonly [add: string, edit: string]
  /** Creates the initial values of a new record. Leave it out if the page only edits. */
  newRecord?: () => Form
  /** Loads the record to edit. */
  load: () => Promise<Form | undefined>
  /** Called with the reason if there is no record to edit. Default: shows it, and the page offers to try again. */
  tellMissing?: (reason: string) => unknown
  checks: (form: Form) => Checks
  /** Shown if any check fails. Default: the text of the first failed check. */
  invalid?: string
  /** Fields that are sent as "1" or "0", each with the boolean field of its switch. Both are sent. */
  switches?: Partial<Record<keyof Form, keyof Form>>
  /** The kind of record, such as "店铺", if it has a picture. Such records are reloaded after saving. */
  pictureKind?: string
  /** The kind of record in the list that the page returns to after adding one. */
  listKind?: string
  /** Converts the form to the data to send. Default: the form itself. */
  body?: (form: Form) => Form
  add?: Save<Form>
  update: Save<Form>
}

/** The logic of a page that adds or edits a record. Put its fields into `RecordForm`. */
export function useRecordForm<Form extends { id?: Id | null; picture?: string | null }>({
  subject, titles, newRecord, load, tellMissing = notice, checks, invalid, switches = {}, pictureKind, listKind, body = form => form, add, update
}: FormSettings<Form>) {
  const page = usePage<{ type?: string }>()
  const isNew = newRecord !== undefined && page.parameters.type !== 'edit'
  if (titles) page.setTitle(titles[isNew ? 0 : 1])

  const form = ref({}) as Ref<Form>
  const photos = pictureKind ? usePicture(pictureKind, !isNew) : undefined
  const stored: Loaded<Form> = useLoaded<Form>(async () => (isNew ? newRecord() : load()), {
    fill,
    // After a failed reload, the form stays as it is.
    tell: reason => (stored.state.value === 'failed' ? tellMissing : notice)(reason)
  })
  const switchFields = Object.entries(switches) as [field: keyof Form, switchField: keyof Form][]
  function fill(record: Form) {
    form.value = { ...record, ...Object.fromEntries(switchFields.map(([field, switchField]) => [switchField, String(record[field]) === '1'])) } as Form
    photos?.clear()
    photos?.setStored(record.picture ? [record.picture] : [])
  }
  /** Replaces the user's input. */
  async function renew(): Promise<boolean> {
    const hasArrived = await stored.reload()
    if (hasArrived) fill(stored.record.value as Form)
    return hasArrived
  }
  if (!isNew) onPullDown(renew)

  provideChecks(() => checks(form.value))
  function isValid(): boolean {
    const allChecks = checks(form.value)
    if (!invalid) return passes(allChecks)
    const failure = markFailures(allChecks)
    if (failure) void notice(invalid)
    return !failure
  }
  const dataToSend = (): Form => body({
    ...form.value,
    ...Object.fromEntries(switchFields.map(([field, switchField]) => [field, form.value[switchField] ? '1' : '0'])),
    ...(photos && { picture: photos.urls[0] ?? null })
  })

  const { submit, busy } = useSubmit({ tell: notice })
  const send = isNew && add ? add : update
  const save = () => submit({
    record: form.value.id ?? '',
    async before() {
      if (!isValid()) return false
      if (photos) insist([photos.check({ unfinished: '图片还没有上传成功，请稍等、重新上传或删除后再保存' })])
      return confirm(`确定保存该${subject}吗`)
    },
    send: () => withLoading('保存中', () => dataOf(send(dataToSend()), { broken: '保存失败，请稍后重试' })),
    ...(isNew ? { after: leave, delay: 0 } : { done: () => void (pictureKind ? reload() : notice('保存成功')) })
  })
  async function leave() {
    await notice(`保存成功,即将返回${listKind}列表页`)
    page.back()
  }
  async function reload() {
    await notice('保存成功,即将刷新当前页面')
    await renew()
  }

  return {
    form,
    photos,
    /** A further try brings the record into the form, as pulling down does. */
    stored: { ...stored, reload: async () => await page.confirmDiscard() && renew() },
    busy,
    save,
    isNew
  }
}
