import { shallowRef } from 'vue'
import type { Reply } from './client'

/* How the services report an expired login. */

/** For the HTTP status or `returnCode` of most services. As a text, "401" is an ordinary refusal. */
export const isExpired = (code: unknown) => code === 401 || code === 40002

/** For the replies of the depot services. */
export const isSignedOut = ({ reply }: { reply?: Reply }) => reply?.statusCode === 401 || (reply?.statusCode === 200 && reply.data.code === 401)

/** Whether the last answer reported an expired login. Trying again can't help then: only the staff app can sign the user in. */
export const signedOut = shallowRef(false)

export const updateSignedOut = (reply: Reply): void => void (signedOut.value = isSignedOut({ reply }) || isExpired(reply.data.returnCode))
