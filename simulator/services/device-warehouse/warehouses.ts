/*
 * Holds the three warehouses and signs them in with a captcha and an enciphered password.
 * `newCaptcha` has to come first, since it stores the answer under the uuid that `signIn` looks
 * up. The stored answers belong to one call of `captchaLogin`, so both functions have to come from
 * the same call.
 */
import { createDecipheriv, randomUUID } from 'node:crypto'
import { captchaPhoto } from '../../files/jpeg'
import { refuse } from '../../framework'
import { settings } from '../../settings'

/** A warehouse signs in with its own password. */
export const warehouses = [
  { id: 301, code: 'YZDCK', name: '云州东设备仓库', token: 'warehouse-east', password: settings.APP_WAREHOUSE_FIRST_PASSWORD },
  { id: 302, code: 'LJNCK', name: '临江南动车所车载设备周转仓库', token: 'warehouse-new', password: 'Linjiang-2024!' },
  { id: 303, code: 'WHXCK', name: '望海西设备仓库', token: 'warehouse-alone', password: 'Wanghai-2024!' }
] as const

/** The captcha's question and answer for a timestamp. */
export function captchaAt(time: number) {
  // The numbers run from 2 to 9 and from 1 to 8. Time 100 gives 100 % 8 + 2 = 6 and 12 % 8 + 1 =
  // 5, so the text is "6+5=?" and the answer "11".
  const [one, other] = [time % 8 + 2, Math.floor(time / 8) % 8 + 1]
  return { text: `${one}+${other}=?`, answer: String(one + other) }
}

/**
 * ECB takes no initialisation vector, hence the null. A wrong key length, bad padding or a missing
 * last block throws, which becomes undefined instead of an error.
 */
function deciphered(password: string): string | undefined {
  try {
    const cipher = createDecipheriv('aes-192-ecb', settings.APP_WAREHOUSE_LOGIN_KEY, null)
    return cipher.update(password, 'base64', 'utf8') + cipher.final('utf8')
  } catch {
    return undefined
  }
}

/** A captcha can be used until a login succeeds with it. */
export function captchaLogin() {
  const answers = new Map<string, string>()
  return {
    newCaptcha(time: number) {
      const { text, answer } = captchaAt(time)
      const uuid = randomUUID()
      answers.set(uuid, answer)
      return { code: 0, uuid, img: captchaPhoto(text).toString('base64') }
    },
    signIn(username?: string | null, password?: string | null, uuid?: string | null, answer?: string | null) {
      if (answers.get(uuid ?? '') !== answer?.trim()) refuse('验证码错误或已失效')
      const warehouse = warehouses.find(({ code }) => code === username)
      if (!warehouse || deciphered(password ?? '') !== warehouse.password) refuse('仓库密码错误')
      // Comes after the password check, so a mistyped password can be corrected with the same
      // captcha.
      answers.delete(uuid!)
      return { token: warehouse.token }
    }
  }
}
