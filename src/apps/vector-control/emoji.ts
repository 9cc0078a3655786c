import { toast } from '@/platform/feedback'

/** Emoji with their joiners, keycaps, and symbols that phones show as emoji. */
const emoji = /[\u{1F000}-\u{1FBFF}](?:\u200D|\uFE0F)?|[\d*#]\uFE0F\u20E3|[\d#]\u20E3|[\u203C-\u3299]\uFE0F\u200D?|[\u2122-\u2B55]|[\u303D\u3030\u00A9\u00AE]/gu

/** Replaces each emoji by a "?" and tells the user, because the service doesn't accept emoji. */
export function withoutEmoji(typed: string): string {
  const text = typed.replace(emoji, '?')
  if (text !== typed) toast('不可以输入表情')
  return text
}
