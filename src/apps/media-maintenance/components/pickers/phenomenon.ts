import type { Phenomenon } from '../../faultTypes'
import type { Id } from '../../orders'

/** The chosen phenomenon as fault reports and filters store it: its id, and a text with all details. */
export interface Finding {
  faultPhenomenonId?: Id
  detailCase: string
}

/** What the user has entered so far. */
export interface Draft {
  phenomenon?: Phenomenon
  /** The chosen one of the phenomenon's children. */
  part?: Phenomenon
  text: string
  /** Three measured values. */
  values: string[]
}

const SEPARATOR = '——'

export const emptyDraft = (phenomenon?: Phenomenon): Draft => ({ phenomenon, text: '', values: ['', '', ''] })

export const asksForPart = ({ phenomenon }: Draft): boolean => phenomenon?.cssClass === '1'
export const asksForText = ({ phenomenon, part }: Draft): boolean => phenomenon?.cssClass === '2' || (phenomenon?.cssClass === '1' && part?.cssClass === '2')
export const asksForValues = ({ phenomenon }: Draft): boolean => phenomenon?.cssClass === '3'

/** Returns the finding, or a message that names the missing input. Without `detailed`, texts and values aren't required. */
export function findingOf(draft: Draft, detailed: boolean): Finding | string {
  const { phenomenon, part, text, values } = draft
  if (!phenomenon) return '请选择故障类别'
  if (asksForPart(draft) && !part) return '请选择故障现象'
  const texts = [phenomenon.dictLabel]
  if (detailed && asksForText(draft)) {
    if (!text) return '请填写故障现象'
    texts.push(text)
  } else if (part) {
    texts.push(part.dictValue)
  } else if (detailed && asksForValues(draft)) {
    if (values.some(value => !value)) return '请填写三相测量值'
    texts.push(...values)
  }
  return { faultPhenomenonId: (part ?? phenomenon).dictCode, detailCase: texts.join(SEPARATOR) }
}

/** Restores the draft of a finding. Selects the first phenomenon if there is no finding or its phenomenon no longer exists. */
export function draftOf(phenomena: readonly Phenomenon[], { faultPhenomenonId, detailCase }: Finding): Draft {
  const has = ({ dictCode }: Phenomenon) => String(dictCode) === String(faultPhenomenonId)
  const phenomenon = detailCase ? phenomena.find(each => has(each) || each.children?.some(has)) : undefined
  if (!phenomenon) return emptyDraft(phenomena[0])
  const part = has(phenomenon) ? undefined : phenomenon.children!.find(has)
  const draft = { ...emptyDraft(phenomenon), part }
  const [, ...texts] = detailCase.split(SEPARATOR)
  // The user's text may contain the separator.
  if (asksForText(draft)) draft.text = texts.join(SEPARATOR)
  if (asksForValues(draft)) draft.values = [0, 1, 2].map(index => texts[index] ?? '')
  return draft
}
