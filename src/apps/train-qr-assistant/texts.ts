/** Read by those who want to check a code of the dining car like one of a seat. */
export const BAR_CODE = '此二维码为吧台码，请您到报损功能餐车车厢中进行标记！'
