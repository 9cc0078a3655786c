import { get } from '@/api/endpoints'

export interface Warehouse {
  id: number | string
  code: string
  name: string
}

export const endpoints = {
  storageList: get<void, Warehouse[]>('api/manage/storage/list')
}
