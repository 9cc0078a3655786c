/** Read by those who want to check a code of the dining car like one of a seat. */
export const BAR_CODE = '此二维码为吧台码，请您到报损功能餐车车厢中进行标记！'

/** Of a scanned text that is none of the operator's codes. */
export const NO_TRAIN_CODE = '扫描的二维码不正确'

/** Where codes are stuck on seats. */
export const BAR_CODE_STAYS = '吧台码暂不支持更新'

/** Where the work needs a train set, and the user has bound none. */
export const NOT_BOUND = '暂无车底信息，请先绑定'
