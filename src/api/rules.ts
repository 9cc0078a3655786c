import { dialog, hideLoading, toast } from '@/platform/feedback'
import { log } from '@/platform/log'
import { leave } from '@/platform/pages'
import { RequestFailure, type ClientSettings, type Ending, type ReplyRule } from './client'
import { isExpired, isSignedOut, signedOut } from './signedOut'

/* What happens when a call has ended: one rule for each way in which services and mini-apps came to agree on it. */

/** The caller gets every reply. An expired login is forgotten at once. */
export const everyReplyRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (!reply) throw broken(ending)
  tellExchange(ending)
  if (call.loading) client.loading.hide()
  if (reply.statusCode === 200) {
    if (!isExpired(reply.data.returnCode)) return reply
    client.login.forget()
    void askToSignIn()
  } else if (isExpired(reply.statusCode)) {
    client.login.forget()
    client.loading.hide()
  } else {
    tell(ending, client.failureText)
  }
  return reply
}

/** The caller gets every reply. */
export const depotRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (!reply) throw broken(ending)
  tellExchange(ending)
  if (call.loading) client.loading.hide()
  if (isSignedOut(ending)) void askToLeave(client)
  else if (reply.statusCode !== 200) tell(ending, client.failureText)
  return reply
}

/** The caller gets a success, or a text for every failure: the service's words, else a fixed one. */
export const headsetRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  tellExchange(ending)
  if (!reply || call.loading) client.loading.hide()
  if (reply?.statusCode === 200 && reply.data.success && isSuccess(reply.data.returnCode)) return reply
  if (!isSignedOut(ending)) throw refusal(ending, reply?.data.returnMsg || client.failureText)
  void askToLeave(client)
  throw refusal(ending)
}

/** The caller gets a success, or the service's words for its refusal. */
export const diningRoomRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (reply) log.write('success-res', reply)
  if (!reply || call.loading) client.loading.hide()
  if (isSignedOut(ending) || (reply?.statusCode === 200 && /^(10)?401$/.test(String(reply.data.returnCode)))) {
    void askToLeave(client)
    throw refusal(ending)
  }
  if (reply?.statusCode !== 200) {
    tell(ending, client.failureText)
    throw refusal(ending)
  }
  if (isSuccess(reply.data.returnCode)) return reply
  throw refusal(ending, reply.data.returnMsg)
}

/** The caller gets every reply with status 200. The indicator goes, whoever has shown it. */
export const status200Rule: ReplyRule = ending => {
  const { client, reply } = ending
  if (!reply) throw broken(ending)
  tellExchange(ending)
  client.loading.hide()
  if (reply.statusCode !== 200) {
    if (isExpired(reply.statusCode)) throw refusal(ending, SIGN_IN)
    tell(ending, client.failureText)
    throw refusal(ending)
  }
  if (isExpired(reply.data.returnCode) && !isSuccess(reply.data.code)) void askToSignIn()
  return reply
}

/** The caller gets a success, whatever its status. The user reads the service's words for a refusal. */
export const successCodeRule: ReplyRule = ending => {
  const { call, client, reply } = ending
  if (!reply) throw broken(ending)
  tellExchange(ending)
  if (call.loading) client.loading.hide()
  const { code, returnCode, returnMsg, msg } = reply.data
  if (isSuccess(code) || isSuccess(returnCode)) return reply
  if (isExpired(reply.statusCode)) {
    client.loading.hide()
    throw refusal(ending, SIGN_IN)
  }
  if (reply.statusCode !== 200) tell(ending, client.failureText)
  else if (!isExpired(returnCode)) tell(ending, !call.judged && (returnMsg || msg || client.failureText))
  else if (call.silent) client.loading.hide()
  else void askToSignIn()
  throw refusal(ending)
}

/** The same, and the user reads why a login was refused in the service's words. */
export const supervisionRule: ReplyRule = ending => {
  const { reply } = ending
  try {
    return successCodeRule(ending)
  } catch (error) {
    if (!isExpired(reply?.statusCode)) throw error
    tell(ending, reply.data.msg || SIGN_IN)
    throw refusal(ending)
  }
}

/** The caller gets every success but an expired login, of which the screens tell. */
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

/** The caller gets every reply, and does all the rest itself. */
export const plainRule: ReplyRule = ending => {
  // Nothing that these services answer means that the login is over.
  signedOut.value = false
  if (ending.reply) return ending.reply
  throw refusal(ending)
}

/* ---- what the rules share ---- */

const isSuccess = (code: unknown) => code === 200 || code === '200'

const refusal = ({ call, reply, failure }: Ending, message?: string | null) => new RequestFailure((reply ?? failure)!, message, call.writes ?? call.method !== 'GET')

const tell = ({ call }: Ending, text: string | false) => void (text && !call.silent && toast(text, { yields: true }))

function broken(ending: Ending): RequestFailure {
  const { client } = ending
  tellExchange(ending)
  client.loading.hide()
  // On another page it would read as if that one had failed.
  tell(ending, !ending.isLeft && (client.brokenText ?? client.failureText))
  return refusal(ending)
}

function tellExchange({ call, reply, failure }: Ending): void {
  log.write('')
  log.write(`-----received request ${call.url}---------------------`)
  log.write('request:', call)
  log.write('response:', reply ?? failure)
  log.write('-----end---------------------')
}

let asking = false
export const SIGN_IN = '登录状态已失效,请重新登录!'
/** The user has just been told that he must sign in again: there is no more to say, and trying again can't help. */
export const asksToSignIn = (): boolean => asking

/** Several calls that meet an expired login at once show one dialog. */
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

/** Confirming ends the mini-app, since the staff app signs the user in. */
const askToLeave = ({ login }: ClientSettings) => askToSignIn(() => {
  login.forget()
  return leave()
})
