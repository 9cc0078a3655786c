import type { Pictures, Stored } from '@/composables/usePictures'

/** Photos of one subject. */
export interface Group<S extends Stored = Stored> {
  title: string
  photos: Pictures<S>
}

/** What is handed in has a photo of each subject, and none still on its way or failed. */
export const isFull = ({ photos }: Pick<Group, 'photos'>): boolean => photos.stored.length > 0 && !photos.unfinished
export const notFull = '请检查所有图片是否上传！'
