/** Shown when the user tries to inspect a code of the bar counter. */
export const BAR_CODE = '此二维码为吧台码，请您到报损功能餐车车厢中进行标记！'

/** Shown when a scanned text is not one of the operator's codes. */
export const NO_TRAIN_CODE = '扫描的二维码不正确'

/** Shown when a code of the bar counter is scanned on a page for seat codes. */
export const BAR_CODE_STAYS = '吧台码暂不支持更新'

/** Shown when a page needs a train set and the user has not bound one. */
export const NOT_BOUND = '暂无车底信息，请先绑定'

/** Asks for the code of a seat. */
export const SCAN_SEAT = '请先扫描座位二维码'
