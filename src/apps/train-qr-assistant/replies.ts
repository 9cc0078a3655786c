import { replyReader } from '@/api/reply'

/**
 * Most calls tell their success by `success`, or by `returnCode` where that is missing. Those about the user and his
 * train set always tell it by `returnCode`.
 */
export const bySuccess = replyReader(({ success, returnCode }) => success === true || success === 1 || (success === undefined && String(returnCode) === '200'))
