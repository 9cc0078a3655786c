import { ref, watch, type Ref } from 'vue'
import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { confirm, notice } from '@/common/utils/messages'
import { hasAll, isListed } from '@/common/utils/stored'
import { withLoading } from '@/common/utils/withLoading'
import { firstFailure, insist, markFailures, passes, provideChecks, type Checks } from '@/composables/checks'
import { useLoaded } from '@/composables/useLoaded'
import { useSubmit } from '@/composables/useSubmit'
import { onPullDown, usePage } from '@/platform/page'
import { usePicture } from './pictures'
import { recordStored } from './recordList'
import type { Id } from './records'

type Save<Form> = (form: Form) => Promise<Reply<Envelope>>

interface FormSettings<Form> {
  /** What is saved, such as "店铺信息". */
  subject: string
  /** Of the page, where it is for both. */
  titles?: readonly [add: string, edit: string]
  /** How a new record begins. Without it, the page only edits. */
  fresh?: () => Form
  /** The stored record that the page was opened for. */
  load: () => Promise<Form | undefined>
  /** Runs when there is no record, with the reason; the page then stays open, and offers to try again. */
  tellMissing?: (reason: string) => unknown
  checks: (form: Form) => Checks
  /** What the user reads when a check fails, whichever it is; else the text of the first. */
  invalid?: string
  /** The fields that travel as "1" or "0", each with the name of its switch, which travels too. */
  switches?: Partial<Record<keyof Form, keyof Form>>
  /** The kind of record, such as "店铺", where it has a picture. It then is loaded again after it was saved. */
  pictured?: string
  /** The kind of record to whose list the page leads back after an addition. */
  listed?: string
  /** What is sent, where that is more than the form holds. */
  body?: (form: Form) => Form
  add?: Save<Form>
  /** The stored records among which a new one appears. Asked if the answer to `add` was lost. */
  rows?: (form: Form) => Promise<readonly object[] | undefined>
  update: Save<Form>
}

/** A page that adds a record or edits a stored one: `RecordForm` is its frame, and its rows stand in there. */
export function useRecordForm<Form extends { id?: Id | null; picture?: string | null }>({
  subject, titles, fresh, load, tellMissing = notice, checks, invalid, switches = {}, pictured, listed, body = form => form, add, rows, update
}: FormSettings<Form>) {
  const page = usePage<{ type?: string }>()
  const isNew = fresh !== undefined && page.parameters.type !== 'edit'
  if (titles) page.setTitle(titles[isNew ? 0 : 1])

  const form = ref({}) as Ref<Form>
  const photos = pictured ? usePicture(pictured, !isNew) : undefined
  const stored = useLoaded<Form>(async () => (isNew ? fresh() : load()), { lasting: true, tell: tellMissing })
  const flags = Object.entries(switches) as [field: keyof Form, turned: keyof Form][]
  // What the user has changed stays until there is something to take its place.
  watch(stored.record, record => {
    form.value = { ...record, ...Object.fromEntries(flags.map(([field, turned]) => [turned, String((record as Form)[field]) === '1'])) } as Form
    photos?.clear()
    photos?.setStored(record.picture ? [record.picture] : [])
  }, { flush: 'sync' })
  onPullDown(() => !isNew && stored.reload())

  provideChecks(() => checks(form.value))
  function isValid(): boolean {
    const asked = checks(form.value)
    if (!invalid) return passes(asked)
    markFailures(asked)
    const fails = firstFailure(asked) !== undefined
    if (fails) void notice(invalid)
    return !fails
  }
  const whole = (): Form => body({
    ...form.value,
    ...Object.fromEntries(flags.map(([field, turned]) => [field, form.value[turned] ? '1' : '0'])),
    ...(photos && { picture: photos.urls[0] ?? null })
  })

  const isStored = async (): Promise<boolean> =>
    isNew ? isListed(await rows?.(form.value), whole()) : hasAll(await load() ?? {}, whole())

  const { submit, busy } = useSubmit({ tell: notice })
  const send = isNew && add ? add : update
  const save = () => submit({
    async before() {
      if (!isValid()) return false
      if (photos) insist([photos.check({ unfinished: '图片还没有上传成功，请稍等、重新上传或删除后再保存' })])
      return confirm(`确定保存该${subject}吗`)
    },
    async send() {
      // Also one without an answer may have been stored.
      recordStored()
      await withLoading('保存中', () => dataOf(send(whole()), { broken: '保存失败，请稍后重试' }))
    },
    isDone: isStored,
    ...(isNew ? { after: leave, delay: 0 } : { done: () => void (pictured ? reload() : notice('保存成功')) })
  })
  async function leave() {
    await notice(`保存成功,即将返回${listed}列表页`)
    page.back()
  }
  async function reload() {
    await notice('保存成功,即将刷新当前页面')
    await stored.reload()
  }

  return { form, photos, stored, busy, save, isNew }
}
