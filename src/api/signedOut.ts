import { shallowRef } from 'vue'
import type { Reply } from './client'

/* An expired login, as the services tell it. */

/** As most do. As texts, the same codes mean something else. */
export const isExpired = (code: unknown) => code === 401 || code === 40002

/** As the depot mini-apps are told it. */
export const isSignedOut = ({ reply }: { reply?: Reply }) => reply?.statusCode === 401 || (reply?.statusCode === 200 && reply.data.code === 401)

/** The last answer said so. Only the staff app can bring a new login: there is no use in trying again. */
export const signedOut = shallowRef(false)

export const hearAnswer = (reply: Reply): void => void (signedOut.value = isSignedOut({ reply }) || isExpired(reply.data.returnCode))
