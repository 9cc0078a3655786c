import { replyReader, type Words } from '@/api/reply'

/** Some calls of the depot service tell their success by `success`, not by `returnCode`. */
export const bySuccess = replyReader(({ success }) => success === true)
/** Its lists of what is to be cleaned tell it by both. */
export const byBoth = replyReader(({ success, returnCode }) => success === true && String(returnCode) === '200')

/** Read where no answer came. */
export const NO_ANSWER = '服务异常， 数据获取失败'

/** What the user reads of a failed call, named after what was being done, such as "[获取任务列表:getTasks]". */
export const failureTexts = (name: string, broken = NO_ANSWER): Words => ({
  refused: `${name}响应异常 请稍后重试`,
  status: `${name}接口异常 请稍后重试`,
  broken: name + broken
})

/** One text, whatever has failed. */
export const oneText = (text: string, broken = text): Words => ({ refused: text, status: text, broken })

/** The same, whatever reason the service gives. */
export const fixedText = (text: string, broken = text): Words => ({ ...oneText(text, broken), instead: text })
