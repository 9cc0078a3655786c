import type { FileKind } from '@/platform/pictures'
import { onDemand } from '../onDemand'

const PictureViewer = onDemand(() => import('./PictureViewer.vue'))
const VideoViewer = onDemand(() => import('./VideoViewer.vue'))

/** Returns the viewer for pictures or videos. Its code is loaded when it first opens. */
export const viewerOf = (kind: FileKind) => (kind === 'video' ? VideoViewer : PictureViewer)
