import { dialog, hideLoading, toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import { quit } from '@/platform/pages'
import { RequestFailure, type ClientSettings, type Ending, type ReplyRule } from './client'
import { isExpired, isSignedOut, signedOut } from './signedOut'

/* What happens when a call has ended. Services report failures in different ways, and each way has its own rule. */

/** Returns every reply. Deletes an expired login at once. */
export const everyReplyRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (!reply) throw broken(ending)
  logExchange(ending)
  if (call.loading) hideLoading()
  if (reply.statusCode === 200) {
    if (!isExpired(reply.data.returnCode)) return reply
    client.login.forget()
    void askToSignIn()
  } else if (isExpired(reply.statusCode)) {
    client.login.forget()
    hideLoading()
  } else {
    showToast(ending, client.failureText)
  }
  return reply
}

/** Returns every reply. Deletes an expired login only when the user agrees to leave. */
export const depotRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (!reply) throw broken(ending)
  logExchange(ending)
  if (call.loading) hideLoading()
  if (isSignedOut(ending)) void askToLeave(client)
  else if (reply.statusCode !== 200) showToast(ending, client.failureText)
  return reply
}

/** Returns successes. Other failures than an expired login have a message: the service's reason, or else a fixed text. */
export const headsetRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  logExchange(ending)
  if (!reply || call.loading) hideLoading()
  if (reply?.statusCode === 200 && reply.data.success && isSuccess(reply.data.returnCode)) return reply
  if (!isSignedOut(ending)) throw refusal(ending, reply?.data.returnMsg || client.failureText)
  void askToLeave(client)
  throw refusal(ending)
}

/** Returns successes. The message of a refusal is the service's reason. */
export const diningRoomRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (reply) log.write('success-res', reply)
  if (!reply || call.loading) hideLoading()
  if (isSignedOut(ending) || (reply?.statusCode === 200 && /^(10)?401$/.test(String(reply.data.returnCode)))) {
    void askToLeave(client)
    throw refusal(ending)
  }
  if (reply?.statusCode !== 200) {
    showToast(ending, client.failureText)
    throw refusal(ending)
  }
  if (isSuccess(reply.data.returnCode)) return reply
  throw refusal(ending, reply.data.returnMsg)
}

/** Returns every reply with status 200. Always hides the loading indicator, even if a screen has shown it. */
export const status200Rule: ReplyRule = ending => {
  const { client, reply } = ending
  if (!reply) throw broken(ending)
  logExchange(ending)
  hideLoading()
  if (reply.statusCode !== 200) {
    if (isExpired(reply.statusCode)) throw refusal(ending, SIGN_IN)
    showToast(ending, client.failureText)
    throw refusal(ending)
  }
  if (isExpired(reply.data.returnCode) && !isSuccess(reply.data.code)) void askToSignIn()
  return reply
}

/** Returns successes with any status. Shows the service's reason for a refusal. */
export const successCodeRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (!reply) throw broken(ending)
  logExchange(ending)
  if (call.loading) hideLoading()
  const { code, returnCode, returnMsg, msg } = reply.data
  if (isSuccess(code) || isSuccess(returnCode)) return reply
  if (isExpired(reply.statusCode)) {
    hideLoading()
    throw refusal(ending, SIGN_IN)
  }
  if (reply.statusCode !== 200) showToast(ending, client.failureText)
  else if (!isExpired(returnCode)) showToast(ending, returnMsg || msg || client.failureText)
  else if (call.silent) hideLoading()
  else void askToSignIn()
  throw refusal(ending)
}

/** Like `successCodeRule`, but also shows the service's reason if it refused the login. */
export const supervisionRule: ReplyRule = ending => {
  const { reply } = ending
  try {
    return successCodeRule(ending)
  } catch (error) {
    if (!isExpired(reply?.statusCode)) throw error
    showToast(ending, reply.data.msg || SIGN_IN)
    throw refusal(ending)
  }
}

/** Returns replies with a 2xx status, except for an expired login. Shows nothing: the screens tell the user. */
export const shopRule: ReplyRule = ending => {
  const { call, client, reply, failure } = ending
  log.write('\n\n')
  log.write(`-----received request ${call.method} ${client.base()}${call.url}`)
  log.write('response:', reply ?? failure)
  log.write('-----end---------------------\n\n')
  const code = reply?.data.code
  if (reply && reply.statusCode >= 200 && reply.statusCode < 300 && !(reply.statusCode === 200 && isExpired(code))) return reply
  const isLoginOver = isExpired(reply?.statusCode) || isExpired(code) || code === '40002'
  if (isLoginOver) log.write('url', call.url)
  throw refusal(ending, isLoginOver ? SIGN_IN : undefined)
}

/** Returns every reply and shows nothing. */
export const plainRule: ReplyRule = ending => {
  // No answer of these services means that the login has expired.
  signedOut.value = false
  if (ending.reply) return ending.reply
  throw refusal(ending)
}

/* ---- helpers ---- */

const isSuccess = (code: unknown) => code === 200 || code === '200'

const refusal = ({ reply, failure }: Ending, message?: string | null) => new RequestFailure((reply ?? failure)!, message)

const showToast = ({ call }: Ending, text: string | false) => void (text && !call.silent && toast(text, { yields: true }))

function broken(ending: Ending): RequestFailure {
  const { client } = ending
  logExchange(ending)
  hideLoading()
  // On another page, the toast would look as if that page had failed.
  showToast(ending, !ending.hasLeft && (client.brokenText ?? client.failureText))
  return refusal(ending)
}

function logExchange({ call, reply, failure }: Ending): void {
  log.write('')
  log.write(`-----received request ${call.url}---------------------`)
  log.write('request:', call)
  log.write('response:', reply ?? failure)
  log.write('-----end---------------------')
}

let asking = false
export const SIGN_IN = '登录状态已失效,请重新登录!'
/** Whether a dialog is asking the user to sign in again. Other messages are unnecessary then, and trying again can't help. */
export const isAskingToSignIn = (): boolean => asking

/** Shows only one dialog if several calls fail because of an expired login. */
async function askToSignIn(confirmed?: () => unknown): Promise<void> {
  hideLoading()
  signedOut.value = true
  if (asking) return
  asking = true
  const answer = await dialog({ content: SIGN_IN, general: true })
  asking = false
  if (answer === 'cancel') log.write('用户点击取消')
  if (answer !== 'confirm') return
  log.write('用户点击确定')
  try {
    await confirmed?.()
  } catch (error) {
    log.write('quit', error)
  }
}

/** Confirming closes the mini-app, because only the staff app can sign the user in. */
const askToLeave = ({ login }: ClientSettings) => askToSignIn(() => {
  login.forget()
  return quit()
})
