/** The maximum number of attachments of a record, pictures and videos together. */
export const MOST_ATTACHMENTS = 5
export const TOO_MANY = '上传图片不能超过5张'
/** The maximum size of an attachment in bytes (15 MiB). */
export const LARGEST = 15_728_640
