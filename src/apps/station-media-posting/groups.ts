import type { Pictures, Stored } from '@/composables/usePictures'

/** The photos of one subject, such as a medium or the flame test. */
export interface Group<S extends Stored = Stored> {
  title: string
  photos: Pictures<S>
}

/** Whether the group can be submitted: it has a photo, and none is uploading or has failed. */
export const isComplete = ({ photos }: Pick<Group, 'photos'>): boolean => photos.stored.length > 0 && !photos.unfinished
export const incompleteText = '请检查所有图片是否上传！'
