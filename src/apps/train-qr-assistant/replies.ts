import { replyReader } from '@/api/reply'

/** Most calls tell their success by `success`; those about the user and his train set tell it by `returnCode`. */
export const bySuccess = replyReader(({ success }) => success === true || success === 1)
