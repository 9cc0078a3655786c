import type { Option } from '@/common/utils/options'
import { initialsOf } from './initials'

/** A category of goods with its items, as the service lists it. */
export interface Material {
  materialType2Number: string
  materialType2: string
  sku?: Sku[] | null
}

export interface Sku {
  /** The item number. */
  number: string
  name?: string | null
  /** The stock. */
  qty: number
  price?: number | string | null
}

export type MenuEntry = Omit<Material, 'sku'> & Sku & { name: string; pinyinStr: string }

/** The items in stock, from the categories that a menu offers. */
export const entriesOf = (materials: readonly Material[], offers: (category: string) => boolean): MenuEntry[] =>
  materials.filter(material => offers(material.materialType2Number)).flatMap(({ sku, ...material }) =>
    (sku ?? []).filter(({ qty }) => qty > 0).map(({ name, ...one }) => ({ ...material, ...one, name: name ?? '', pinyinStr: initialsOf(name ?? '') })))

const ALL: Option<string> = { label: '全部商品', value: 'all' }

/** An option for all goods, then one for each category. */
export const categoriesOf = (entries: readonly MenuEntry[]): Option<string>[] => {
  const names = new Map<string, string>()
  for (const { materialType2Number, materialType2 } of entries) {
    if (!names.has(materialType2Number)) names.set(materialType2Number, materialType2)
  }
  return [ALL, ...[...names].map(([value, label]) => ({ label, value }))]
}

/** The goods of a category whose initials contain the search text. */
export const found = (entries: readonly MenuEntry[], category: string, keyword: string): MenuEntry[] =>
  entries.filter(entry => (category === ALL.value || entry.materialType2Number === category) && entry.pinyinStr.includes(keyword.toUpperCase()))
