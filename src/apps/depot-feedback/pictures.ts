/*
 * Binds the shared depot picture functions to this app's client and upload path.
 */
import { depotPictures } from '@/families/depot/pictures'
import { client } from './app'

export const pictures = depotPictures(client, '/minio/upload')
