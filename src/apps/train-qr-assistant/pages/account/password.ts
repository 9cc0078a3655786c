/*
 * Turns the three typed passwords into a list of checks, each a condition, its message and the
 * label of its field.
 */
import type { Passwords } from '@/components/PasswordForm.vue'
import type { Checks } from '@/composables/checks'

/** Includes the full-width letters and signs of Chinese keyboards. */
const chinese = /[\u4e00-\u9fa5\ufe30-\uffa0]/

const rows = [['old', '旧的密码'], ['fresh', '新的密码'], ['again', '确认密码']] as const

/**
 * Order matters: the checks for Chinese signs come before those for empty fields, so '', '密码', ''
 * yields '密码不能为中文' although two fields are empty.
 */
export const checks = (typed: Passwords): Checks => [
  ...rows.map(([name, label]) => [!chinese.test(typed[name]), '密码不能为中文', label] as const),
  ...rows.map(([name, label]) => [typed[name], '请输入完整内容', label] as const),
  [typed.fresh === typed.again, '两次输入的新密码不一致', '确认密码']
]
