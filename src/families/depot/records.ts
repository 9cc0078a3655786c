import type { Envelope, Reply } from '@/api/client'
import { dataOf, type Words, GONE } from '@/api/reply'
import { isNotedSince } from '@/common/utils/dates'
import { confirm, toast } from '@/common/utils/messages'
import type { State, Tone } from '@/components/Tag.vue'
import { usePagedList, type PagedListOf, type Paging } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { onPullDown, onShow } from '@/platform/page'
import { failureTexts } from './replies'

/** An entry in the book of a train set's task: a problem that somebody found, or spare parts that were replenished. */
export interface BookRecord {
  id: number
  taskId?: number
  carriageNo?: number | string
  createTime?: string
  checkContent?: string
  problemDesc?: string
  problemStatus?: string
  remark?: string
}

/** A problem with all that was written about it. */
export interface ProblemRecord extends BookRecord {
  checkType?: string
  desc?: string
  qualityFeedbackAttachList?: Attachment[]
}

const tones: Record<string, Tone> = { 待整改: 'warn', 待质检员检查: 'accent', 待客运段复检: 'accent', 已完成: 'good' }
/** Whose turn it is with a problem. */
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

interface Book {
  list: (paging: Paging) => Call<{ list?: BookRecord[] }>
  detail: (record: BookRecord) => Call<ProblemRecord>
}

/** Whether an entry that got no answer stands in the book all the same. An older one of the same words is another. */
export async function isEntered({ carriageNo, checkContent, desc }: Pick<ProblemRecord, 'carriageNo' | 'checkContent' | 'desc'>, since: number, { list, detail }: Book): Promise<boolean> {
  const rows = (await dataOf(list({ pageNum: 1, pageSize: 1000 })))?.list ?? []
  const alike = rows.filter(row => String(row.carriageNo) === String(carriageNo) && row.checkContent === checkContent && isNotedSince(row.createTime, since))
  const found = await Promise.all(alike.map(row => dataOf(detail(row))))
  return found.some(record => record?.desc === desc)
}

interface RecordsSettings<Row> {
  /** Stops who may not see them. */
  allowed: () => Promise<void>
  ask: (paging: Paging) => Call<{ list?: Row[] }>
  words: Words
  pageSize?: number
  /** Toasted by a page past the end. */
  ended?: string
  /** It starts anew then, and its rows go at once: what the user did behind it may have taken one off. */
  fresh?: boolean
}

/** A list of the depot service, page by page. It is asked for again whenever its page shows or is pulled down. */
export function useRecords<Row>({ allowed, ask, words, pageSize = 10, ended = '没有更多数据了', fresh }: RecordsSettings<Row>): PagedListOf<Row> {
  const list = usePagedList<Row>(async paging => {
    await allowed()
    const rows = (await dataOf(ask(paging), words))?.list ?? []
    if (paging.pageNum > 1 && !rows.length) toast(ended)
    return { list: rows }
  }, { pageSize })
  const refresh = () => (fresh ? list.reset() : list.reload())
  onShow(refresh)
  onPullDown(refresh)
  return list
}

interface DeletionSettings {
  allowed: () => Promise<void>
  send: (ids: number[]) => Call<unknown>
  list: PagedListOf<BookRecord>
}

/** Deletes a record of the list once the user has confirmed it. */
export function useDeletion({ allowed, send, list }: DeletionSettings) {
  const { submit, sending } = useSubmit()
  return {
    deleting: sending,
    remove: ({ id }: BookRecord) => submit({
      before: async () => {
        await allowed()
        return confirm('确认是否删除当前质量反馈记录？')
      },
      send: () => dataOf(send([id]), { ...failureTexts('[删除服务记录:delFeedback]'), done: GONE }),
      success: '删除成功',
      done() {
        // It has gone, also when the list cannot be loaded again.
        list.rows.value = list.rows.value.filter(row => row.id !== id)
        void list.reload()
      }
    })
  }
}
