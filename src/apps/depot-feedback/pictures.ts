import { depotPictures } from '@/components/depot/pictures'
import { client } from './app'

export const pictures = depotPictures(client, '/minio/upload')
