import { SCAN_SEAT } from '../../texts'

/** The texts and the endpoint of the page, for a new code and for one that moves. */
export const modes = {
  create: {
    title: '二维码创建',
    code: '请先扫码备用二维码',
    coach: '请选择车厢',
    seat: '请选择座位信息',
    button: '创建',
    success: '保存成功',
    call: 'bindVirtualPqCode'
  },
  update: {
    title: '二维码更新',
    code: SCAN_SEAT,
    coach: '请选择需要张贴的车厢',
    seat: '请选择需要张贴座位信息',
    button: '更新',
    success: '更新成功',
    call: 'updateSeatQrCode'
  }
} as const
