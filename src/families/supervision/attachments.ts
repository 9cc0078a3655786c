/** The most pictures and videos together that a record takes. */
export const MOST_ATTACHMENTS = 5
/** Bytes of one of them: 15 MiB. */
export const LARGEST = 15_728_640
