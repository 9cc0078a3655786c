import type { Phenomenon } from '../../faultTypes'
import type { Id } from '../../orders'

/** What a fault report and the order's filter keep of a phenomenon: its id, and all that was said of it in one text. */
export interface Finding {
  faultPhenomenonId?: Id
  detailCase: string
}

/** What the user has entered so far. */
export interface Draft {
  phenomenon?: Phenomenon
  /** One of the phenomenon's parts. */
  part?: Phenomenon
  text: string
  /** Three measured values. */
  values: string[]
}

const JOINT = '——'

export const emptyDraft = (phenomenon?: Phenomenon): Draft => ({ phenomenon, text: '', values: ['', '', ''] })

export const asksForPart = ({ phenomenon }: Draft): boolean => phenomenon?.cssClass === '1'
export const asksForText = ({ phenomenon, part }: Draft): boolean => phenomenon?.cssClass === '2' || (phenomenon?.cssClass === '1' && part?.cssClass === '2')
export const asksForValues = ({ phenomenon }: Draft): boolean => phenomenon?.cssClass === '3'

/** The finding, or what is missing. Where nothing can be typed, only a phenomenon and its part are asked for. */
export function findingOf(draft: Draft, typed: boolean): Finding | string {
  const { phenomenon, part, text, values } = draft
  if (!phenomenon) return '请选择故障类别'
  if (asksForPart(draft) && !part) return '请选择故障现象'
  const said = [phenomenon.dictLabel]
  if (typed && asksForText(draft)) {
    if (!text) return '请填写故障现象'
    said.push(text)
  } else if (part) {
    said.push(part.dictValue)
  } else if (typed && asksForValues(draft)) {
    if (values.some(value => !value)) return '请填写三相测量值'
    said.push(...values)
  }
  return { faultPhenomenonId: (part ?? phenomenon).dictCode, detailCase: said.join(JOINT) }
}

/** The draft from which a finding came; the first phenomenon when there is none, or when the list no longer has it. */
export function draftOf(phenomena: readonly Phenomenon[], { faultPhenomenonId, detailCase }: Finding): Draft {
  const has = ({ dictCode }: Phenomenon) => String(dictCode) === String(faultPhenomenonId)
  const phenomenon = detailCase ? phenomena.find(each => has(each) || each.children?.some(has)) : undefined
  if (!phenomenon) return emptyDraft(phenomena[0])
  const part = has(phenomenon) ? undefined : phenomenon.children!.find(has)
  const draft = { ...emptyDraft(phenomenon), part }
  const [, ...said] = detailCase.split(JOINT)
  // A typed text may hold the joint itself.
  if (asksForText(draft)) draft.text = said.join(JOINT)
  if (asksForValues(draft)) draft.values = [0, 1, 2].map(place => said[place] ?? '')
  return draft
}
