import type { FileKind } from '@/platform/pictures'
import { onDemand } from '../onDemand'

const PictureViewer = onDemand(() => import('./PictureViewer.vue'))
const VideoViewer = onDemand(() => import('./VideoViewer.vue'))

/** What shows pictures or videos large. Its code comes with the first look. */
export const viewerOf = (kind: FileKind) => (kind === 'video' ? VideoViewer : PictureViewer)
