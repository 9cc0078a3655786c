import { replyReader, type Words } from '@/api/reply'

/** Reads replies that mark a success with `success` and `returnCode`, such as the cleaning lists. */
export const byBoth = replyReader(({ success, returnCode }) => success === true && String(returnCode) === '200')

/** The text if no answer arrived. */
export const NO_ANSWER = '服务异常， 数据获取失败'

/** The texts for a failed call. They start with its name, such as "[获取任务列表:getTasks]". */
export const failureTexts = (name: string, broken = NO_ANSWER): Words => ({
  refused: `${name}响应异常 请稍后重试`,
  status: `${name}接口异常 请稍后重试`,
  broken: name + broken
})

/** Uses one text for all kinds of failure, unless the service sends a reason. */
export const oneText = (text: string, broken = text): Words => ({ refused: text, status: text, broken })

/** Uses one text for all kinds of failure, even if the service sends a reason. */
export const fixedText = (text: string, broken = text): Words => ({ ...oneText(text, broken), instead: text })
