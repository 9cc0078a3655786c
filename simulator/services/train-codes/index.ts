/** Identifies train set and seat by a scanned code. Several mini-apps ask for it, each through its own endpoint. */
import { setOfFormerCode, type CodePlace } from '../../railway/trainCodes'
import { post, refuse, type Service } from '../../framework'

/** The shop on this train set is closed, so its codes are refused. */
const closedShop = 'CRH5A-5041'

const setInService = (bottomNo: string | undefined) => {
  if (!bottomNo) refuse('二维码不存在，请核对后重试')
  if (bottomNo === closedShop) refuse('未开店', '310017')
  return { cdh: bottomNo }
}

const service: Service = {
  routes({ trainCodes }) {
    const placeOf = (pqCode: unknown): CodePlace =>
      (trainCodes.find(pqCode) ?? refuse('二维码不存在，请核对后重试')).place ?? refuse('该二维码尚未绑定车底')

    return [
      post<{ pqCode: string }>('/orderingfood/pqcode/getPqInfoByPqCode', ({ pqCode }) => {
        const { bottomNo: cdh, ...seat } = placeOf(pqCode)
        return { cdh, ...seat }
      }),
      post<{ pqCode: string }>('/orderingfood/inspection/querySeatInfoByPqCode', ({ pqCode }) => {
        const { seatRow: rowNo, ...place } = placeOf(pqCode)
        return { qrCode: pqCode, rowNo, ...place }
      }),
      post<{ pqCode: string }>('/orderingfood/pqcode/getTrainByPqCode', ({ pqCode }) => setInService(placeOf(pqCode).bottomNo)),
      post<{ pqCode: string }>('/orderingfood/pqcode/getTrainInfoByPqCode', ({ pqCode }) => setInService(setOfFormerCode(pqCode)?.bottomNo)),
      post<{ gtCode: string }>('/orderingfood/pqcode/getTrainInfoByGtCode', ({ gtCode }) => setInService(setOfFormerCode(gtCode)?.bottomNo))
    ]
  }
}

export default service
