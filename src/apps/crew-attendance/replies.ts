import { fromJson } from '@/common/utils/json'

/** Parses a list that the service sends as a JSON text. An empty text is an empty list. */
export const parseList = <Item>(text: string | null | undefined): Item[] => (text ? fromJson<Item[] | null>(text) ?? [] : [])
