import { fromJson } from '@/common/utils/json'

/** Some services put their list into a text; an empty one means none. */
export const listIn = <Item>(text: string | null | undefined): Item[] => (text ? fromJson<Item[] | null>(text) ?? [] : [])
