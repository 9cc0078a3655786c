import { keepUpload, post, type Service } from '../../framework'

/** The file store shared by the media services. */
const service: Service = {
  path: '/railway-media-query/oss-kelpie',
  routes: backEnd => [
    post('/upload', keepUpload(backEnd)),
    post<{ url: string }>('/delete', ({ url }) => void backEnd.removeFile(url ?? ''))
  ]
}

export default service
