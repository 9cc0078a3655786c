import { confirm } from '@/common/utils/messages'

/** Asks before something is submitted, because that can't be undone. */
export const confirmed = (): Promise<boolean> => confirm('请确认是否提交，提交后将无法撤销', { title: '提交确认', confirmText: '提交' })
