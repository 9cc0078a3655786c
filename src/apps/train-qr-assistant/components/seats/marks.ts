import { states } from '../../seatRows'

/** How a code's state is drawn above its armrest. */
export interface Mark {
  /** Read aloud by screen readers. */
  name: string
  /** One character, because colour alone is not enough. Default: a small QR code. */
  sign?: string
  tone: 'good' | 'warn' | 'bad' | 'accent' | 'quiet' | 'empty'
}

/** Marks by state. Codes in other states have no mark. */
export type Marks = Partial<Record<string, Mark>>

const stored: Marks = {
  [states.normal]: { name: '正常', tone: 'good' },
  [states.soiled]: { name: '污损', sign: '污', tone: 'warn' },
  [states.lost]: { name: '报失', sign: '失', tone: 'bad' }
}

export const marks = {
  stored,
  check: { ...stored, [states.marked]: { name: '跳过', sign: '跳', tone: 'quiet' } },
  remedy: {
    ...stored,
    [states.marked]: { name: '补码', sign: '补', tone: 'accent' },
    [states.numbered]: { name: '贴码顺序', tone: 'accent' },
    [states.none]: { name: '无码', sign: '无', tone: 'empty' }
  }
} satisfies Record<string, Marks>
