import Big from 'big.js'
import { roundFixed } from '@/common/utils/count'
import { formatUtils } from '@/common/utils/validators'
import type { Checks } from '@/composables/checks'
import type { Material } from './records'

type Weight = number | string | null | undefined

/** A text counts as soon as it is there, also "0.00"; the number 0 is no weight. */
const taken = (weight: Weight): weight is number | string => Boolean(weight)

/** A standard that is empty asks for nothing; one that the meal does not have is never reached. */
const reaches = (weight: Weight, standard: Weight, share = 1): boolean =>
  standard !== undefined && new Big(weight || 0).gte(new Big(standard || 0).times(share))

const sum = (one: Weight, other: Weight) => new Big(one || 0).plus(other || 0).toString()

/**
 * Whether a meal keeps its standard. With `balanced`, each of two ingredients may fall short by a fifth, as long as both
 * together reach their standards and the box reaches its own.
 */
export function complies(meal: Material, { balanced = false } = {}): boolean {
  const { mainMaterial1, mainMaterial2, main1Weight, main2Weight, totalWeight, main1WeightStd, main2WeightStd, totalWeightStd } = meal
  if (!mainMaterial1 || !taken(main1Weight) || !taken(totalWeight) || !reaches(totalWeight, totalWeightStd)) return false
  if (!mainMaterial2) return reaches(main1Weight, main1WeightStd)
  if (!taken(main2Weight)) return false
  const both = (share: number) => reaches(main1Weight, main1WeightStd, share) && reaches(main2Weight, main2WeightStd, share)
  return both(1) || (balanced && both(0.8) && reaches(sum(main1Weight, main2Weight), sum(main1WeightStd, main2WeightStd)))
}

/** Why a meal that has standards can't be called compliant by hand; nothing when it can. */
export function objection(meal: Material, rule?: Parameters<typeof complies>[1]): string | undefined {
  if (!meal.mainMaterial1) return '主材一缺失，无法改成达标'
  return complies(meal, rule) ? undefined : '称重不达标，无法改成达标'
}

/** Enough is known of it to be filed. */
export const isWeighed = ({ mainMaterial1, main1Weight, totalWeight }: Material): boolean =>
  Boolean(mainMaterial1) && taken(main1Weight) && taken(totalWeight)

/** The name of the row with its verdict, since several meals may stand on one page. */
export const verdictRow = ({ materialName = '' }: Material): string => `${materialName}是否达标`

/** Where no standard decides, the weigher has to. */
export const hasVerdict = (meal: Material): Checks[number] => [meal.isCompliance, `请选择${verdictRow(meal)}`, verdictRow(meal)]

/** What was typed, with exactly two decimals; further ones are cut, and what is no number is empty. */
export const weightText = (typed: string): string => roundFixed(formatUtils.formatFixedDigit(typed.replace(/^\D+/, ''), 2).replace(/\.$/, ''), 2)
