import Big from 'big.js'
import { roundFixed } from '@/common/utils/count'
import { formatUtils } from '@/common/utils/validators'
import type { Checks } from '@/composables/checks'
import type { Material } from './records'

type Weight = number | string | null | undefined

/** The text "0.00" is a weight, but the number 0 is not. */
const isEntered = (weight: Weight): weight is number | string => Boolean(weight)

/** An empty standard is always reached, a missing one never. */
const reaches = (weight: Weight, standard: Weight, share = 1): boolean =>
  standard !== undefined && new Big(weight || 0).gte(new Big(standard || 0).times(share))

const sum = (one: Weight, other: Weight) => new Big(one || 0).plus(other || 0).toString()

/**
 * Whether a meal meets its standard. With `balanced`, each of two ingredients may be up to a fifth too light, as long as both
 * together reach their standards and the box reaches its own.
 */
export function complies(meal: Material, { balanced = false } = {}): boolean {
  const { mainMaterial1, mainMaterial2, main1Weight, main2Weight, totalWeight, main1WeightStd, main2WeightStd, totalWeightStd } = meal
  if (!mainMaterial1 || !isEntered(main1Weight) || !isEntered(totalWeight) || !reaches(totalWeight, totalWeightStd)) return false
  if (!mainMaterial2) return reaches(main1Weight, main1WeightStd)
  if (!isEntered(main2Weight)) return false
  const both = (share: number) => reaches(main1Weight, main1WeightStd, share) && reaches(main2Weight, main2WeightStd, share)
  return both(1) || (balanced && both(0.8) && reaches(sum(main1Weight, main2Weight), sum(main1WeightStd, main2WeightStd)))
}

/** Why the user can't mark a meal with standards as compliant. Undefined if they can. */
export function objection(meal: Material, rule?: Parameters<typeof complies>[1]): string | undefined {
  if (!meal.mainMaterial1) return '主材一缺失，无法改成达标'
  return complies(meal, rule) ? undefined : '称重不达标，无法改成达标'
}

/** Whether the weights that are needed for submitting have been entered. */
export const isWeighed = ({ mainMaterial1, main1Weight, totalWeight }: Material): boolean =>
  Boolean(mainMaterial1) && isEntered(main1Weight) && isEntered(totalWeight)

/** The name of a meal's verdict row. It contains the meal, because a page may show several. */
export const verdictRow = ({ materialName = '' }: Material): string => `${materialName}是否达标`

/** Checks for a verdict: without a standard, the user must choose it. */
export const hasVerdict = (meal: Material): Checks[number] => [meal.isCompliance, `请选择${verdictRow(meal)}`, verdictRow(meal)]

/** The typed number with exactly two decimals. Further ones are cut off. Empty if it isn't a number. */
export const weightText = (typed: string): string => roundFixed(formatUtils.formatFixedDigit(typed.replace(/^\D+/, ''), 2).replace(/\.$/, ''), 2)
