import type { Envelope, Reply } from '@/api/client'
import { dataOf, type Words } from '@/api/reply'
import { confirm, timedToast } from '@/common/utils/messages'
import type { State, Tone } from '@/components/Tag.vue'
import { usePagedList, type PagedListOf, type Paging } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { onPullDown, onShow } from '@/platform/page'
import { failureTexts } from './replies'

/** A record of a train set's task: a problem that was found, or spare parts that were refilled. */
export interface TaskRecord {
  id: number
  taskId?: number
  carriageNo?: number | string
  createTime?: string
  checkContent?: string
  problemDesc?: string
  problemStatus?: string
  remark?: string
}

/** A problem with all details. */
export interface ProblemRecord extends TaskRecord {
  checkType?: string
  desc?: string
  qualityFeedbackAttachList?: Attachment[]
}

const tones: Record<string, Tone> = { 待整改: 'warn', 待质检员检查: 'accent', 待客运段复检: 'accent', 已完成: 'good' }
/** The state of a problem, which says who has to act next. */
export const stateOf = (status = ''): State => ({ text: status, tone: tones[status] })

export interface Attachment {
  attachmentPath: string
}

export const addressesOf = (attachments: readonly Attachment[] | null | undefined): string[] =>
  (attachments ?? []).map(({ attachmentPath }) => attachmentPath).filter(Boolean)

export const recordListWords: Words = {
  ...failureTexts('[获取质量反馈记录:getFeedbackList]'),
  refused: '服务异常 请稍后重试',
  broken: '[获取质量反馈记录]服务异常， 数据获取失败'
}

type Call<Data> = Promise<Reply<Envelope<Data>>>

interface RecordsSettings<Row> {
  /** Throws if the user has no permission to see the records. */
  allowed: () => Promise<void>
  ask: (paging: Paging) => Call<{ list?: Row[] }>
  words: Words
  pageSize?: number
  /** Toast if the next page is empty. */
  ended?: string
}

/** A paged list of the depot service. It reloads each time the page is shown or pulled down. */
export function useRecords<Row>({ allowed, ask, words, pageSize = 10, ended = '没有更多数据了' }: RecordsSettings<Row>): PagedListOf<Row> {
  const list: PagedListOf<Row> = usePagedList<Row>(async paging => {
    await allowed()
    const rows = (await dataOf(ask(paging), words))?.list ?? []
    if (paging.pageNum > 1 && !rows.length && !list.reloading.value) timedToast(ended)
    return { list: rows }
  }, { pageSize })
  onShow(list.reload)
  onPullDown(list.reload)
  return list
}

interface DeletionSettings {
  allowed: () => Promise<void>
  send: (ids: number[]) => Call<unknown>
  list: PagedListOf<TaskRecord>
}

/** Deletes a record of the list after the user has confirmed it. */
export function useDeletion({ allowed, send, list }: DeletionSettings) {
  const { submit, sending } = useSubmit()
  return {
    deleting: sending,
    remove: ({ id }: TaskRecord) => submit({
      record: id,
      before: async () => {
        await allowed()
        return confirm('确认是否删除当前质量反馈记录？')
      },
      send: () => dataOf(send([id]), failureTexts('[删除服务记录:delFeedback]')),
      success: '删除成功',
      done() {
        // Remove the row at once, in case the reload fails.
        list.rows.value = list.rows.value.filter(row => row.id !== id)
        void list.reload()
      }
    })
  }
}
