/** The advertising media at stations: where they are, whether they are free, and their history. Any user may read it. */
import type { MediaQuery } from '@/apps/media-library/endpoints'
import type { Branch, Medium, MediumDetail } from '@/apps/media-library/media'
import { person } from '../../railway/people'
import { stations } from '../../railway/stations'
import { daysFromNow, dayText, get, inTurn, matches, matchesFilter, momentText, paged, post, refuse, same, type BackEnd, type Paging, type Service } from '../../framework'

/**
 * Builds a two-level tree from space-separated leaf names and numbers the leaves in order across
 * all branches. With a start of 3001, the three walls and gates of 候车厅 get 3001 to 3003 and 南通道
 * gets 3004. An empty text gives a branch without leaves; branches themselves have no number.
 */
const branches = (first: number, entries: Record<string, string>): Branch[] => {
  let dicId = first
  return Object.entries(entries).map(([dicValue, leaves]) =>
    ({ dicValue, childDic: leaves.split(' ').filter(Boolean).map(leaf => ({ dicId: dicId++, dicValue: leaf })) }))
}
const positions = branches(3001, { 候车厅: '东侧墙面 西侧墙面 检票口上方', 进站通道: '南通道 北通道', 站台: '一站台 二站台 三站台', 落客平台: '' })
/**
 * Starts a hundred above the positions, so the numbers of the two trees don't overlap.
 */
const forms = branches(3101, { 灯箱: '单面灯箱 双面灯箱', 电子屏: 'LED大屏 LCD刷屏机', 实物展位: '' })

/**
 * The keys are what the list filter compares, the texts are what users see. A text beginning with
 * 已销售 also marks a medium as sold in the sample data, so rewording it changes more than the
 * display.
 */
const sales = {
  COOPERATE: '已销售（合作）', NOT_SALE_PUBLIC: '公益不可销售', INDEPENDENT: '已销售（自主经营）',
  UNSOLD_OPEN: '未销售（待招商）', SELF_MANAGE: '已销售（短期临时招商）', UNSOLD_SELF_MANAGE: '未销售（短期临时招商）'
}

/**
 * A list row together with the values it is filtered by and its full detail. The list route picks
 * the row's own fields, so the rest isn't sent with it.
 */
interface Entry extends Medium {
  stationId: number
  positionId: number | string
  formId: number | string
  sale: string
  detail: MediumDetail
}

/**
 * Returns the tree's own leaf objects, not copies, which the search for a leaf's branch depends
 * on.
 */
const leaves = (tree: Branch[]) => tree.flatMap(({ childDic }) => childDic ?? [])

/**
 * Creates 26 media at one station and 4 at another, enough for paging and for a short list.
 * Position, form and sales state each go round their own list by index, so the combinations vary
 * but stay the same on every call.
 */
function sampleMedia(backEnd: BackEnd): Entry[] {
  return [stations[7]!, stations[0]!].flatMap((station, place) => Array.from({ length: place ? 4 : 26 }, (_, index) => {
    const position = inTurn(leaves(positions), index)
    // Finds the branch that contains the leaf by object identity. A leaf comes from this very
    // tree, so there is a match.
    const hall = positions.find(({ childDic }) => childDic?.includes(position))!
    const form = inTurn(leaves(forms), index)
    const [sale, saleStatusDesc] = inTurn(Object.entries(sales), index)
    // Forms whose name starts with L are screens and get DP, the others DX. At the first station,
    // index 0 is a light box with YD-DX-0001 and index 2 an LED screen with YD-DP-0003.
    const mediaNum = `${place ? 'YN' : 'YD'}-${form.dicValue.startsWith('L') ? 'DP' : 'DX'}-${String(index + 1).padStart(4, '0')}`
    // Every fifth medium has no picture. Of the others, those with an even index have one and
    // those with an odd index two, joined by a comma in a single text.
    const picture = index % 5 === 4 ? '' : [`${form.dicValue}正面`, `${form.dicValue}远景`].slice(0, 1 + index % 2).map(backEnd.samplePicture).join(',')
    // Decides the contract number, the deadline and the displayed content together, so that an
    // unsold medium doesn't show a contract.
    const sold = saleStatusDesc.startsWith('已销售')
    return {
      id: `M${station.stationId}${index}`, mediaNum, saleStatusDesc, picture,
      stationId: station.stationId, positionId: position.dicId, formId: form.dicId, sale,
      detail: {
        mediaNum, picture, saleStatusDesc, mediaForm: form.dicValue, assetsNature: '自有', isZyName: '否', station: station.stationName, stationTypeDesc: '特等站',
        averageElectricityName: '2.4度', mediaLocation: hall.dicValue, physicalPositionName: position.dicValue,
        location: '二层候车厅东侧检票口（A12至A15）上方，靠近母婴室', equipmentStatus: '固定',
        saleStatus: sold ? 2 : 1, publicInterest: sale === 'NOT_SALE_PUBLIC' ? '是' : '否', manageUnitName: '车站传媒公司', operateUnitName: '云州运维中心',
        affiliatedBranchName: '云州分公司', assetsOwnerShip: '车站传媒公司', manageCompany: '云州东站经营部',
        mediaLength: 3.6, mediaWidth: 1.8, mediaArea: 6.48, frameLength: 3.5, frameWidth: 1.7, frameArea: 5.95, groundClearance: index % 3 ? 2.6 : 0, inkjetMaterial: '灯布', framePropDesc: sold ? '商业' : '公益',
        contractNo: sold ? `HT2026-${1100 + index}` : '', saleDeadline: sold ? dayText(daysFromNow(210)) : '', comments: '',
        frameContent: sold ? '临江特产年货节' : '文明出行 温暖回家', bitMapUrl: backEnd.samplePicture('点位平面'),
        projectStatusDesc: '已竣工', maintenanceCompany: '明辉标识工程有限公司', warrantyStartDate: dayText(daysFromNow(-300)),
        priceHistoryVOList: [{ id: 1, specification: '3.6×1.8米', yearPrice: 96_000, monthPrice: 9800, weekPrice: 2900 }]
      }
    }
  }))
}

/**
 * A missing or empty selection means no restriction, so it matches everything.
 */
const matchesAny = (ids: unknown[] | null | undefined, id: unknown) => !ids?.length || ids.some(other => same(other, id))

const service: Service = {
  users: [{ token: 'media-library-reader', role: '媒体经营专员', does: '按车站查询媒体及其历史', user: person('顾正华'), permissions: [] }],
  path: '/railway-media-query',
  routes(backEnd) {
    // Built once and shared by the list, detail and history routes, so an id taken from the list
    // is valid in the others.
    const media = sampleMedia(backEnd)
    // Derives all four histories from the medium's place in the list. Postings run from newest to
    // oldest, 4, 34 and 64 days back, and the oldest has no picture. Ten numbers are set aside per
    // medium, so their order numbers don't collide. Media at even places have a contract; at the
    // first station these are the sold ones, and its number equals the one in the detail: place 2
    // has HT2026-1102 in both.
    const histories = (id: unknown) => {
      const number = media.findIndex(medium => medium.id === id)
      return {
        // The first medium has no repairs.
        postings: Array.from({ length: 3 }, (_, index) => ({
          attachUrl: index === 2 ? '' : backEnd.samplePicture(`上刊画面${index + 1}`), workOrderNum: `SK2026${String(number * 10 + index).padStart(5, '0')}`,
          workOrderTypeDesc: index ? '换刊' : '上刊', realUpPrintedTime: momentText(daysFromNow(-30 * index - 4, '23:10'))
        })),
        projects: [{ projectName: '云州东站候车厅灯箱改造工程（二期）', projectTypeDesc: '新建', mainDeptName: '工程一部', createTime: dayText(daysFromNow(-320)) }],
        contracts: number % 2 ? [] : [{ contractName: '临江特产馆年度品牌推广合同', contractNo: `HT2026-${1100 + number}`, mangeStartDate: dayText(daysFromNow(-150)), mangeEndDate: dayText(daysFromNow(210)) }],
        repairs: number ? [{ faultType: '灯箱故障', faultPhenomenon: '灯管不亮', submitTime: momentText(daysFromNow(-40, '09:25')), submitterName: '汪洋' }] : []
      }
    }
    // Makes the route for one kind of history. The medium's id is taken out of the request and
    // what remains is the paging.
    const history = (name: string, kind: keyof ReturnType<typeof histories>) =>
      post<Paging & { mediaId: string }>(`/history_record/${name}`, ({ mediaId, ...paging }) => paged<unknown>(histories(mediaId)[kind], paging))

    return [
      // Names lack the final "站", which the mini-app adds. The default station has the same position as another one.
      get('/advertising-media/getStationList', () => [
        ...stations.map(station => ({ ...station, stationName: station.stationName.replace(/站$/, '') })),
        { ...stations[2]!, stationId: 13_154, stationName: 'Tarnby' }
      ]),
      post<{ dicTypeList: string[] }>('/advertising-media/getTreeList', ({ dicTypeList }) => (dicTypeList?.includes('mediaLocation') ? positions : forms)),
      post<MediaQuery & Paging>('/advertising-media/queryPageList', ({ station, mediaNum, mediaFormList, physicalPositionList, saleStatusTypes, ...paging }) =>
        paged<Medium>(media
          .filter(medium => matchesFilter(station, medium.stationId) && matches(mediaNum, medium.mediaNum) && matchesAny(mediaFormList, medium.formId)
            && matchesAny(physicalPositionList, medium.positionId) && matchesAny(saleStatusTypes, medium.sale))
          .map(({ id, mediaNum, saleStatusDesc, picture }) => ({ id, mediaNum, saleStatusDesc, picture })), paging)),
      post<{ mediaId: string }>('/advertising-media/getDetail', ({ mediaId }) => media.find(({ id }) => id === mediaId)?.detail ?? refuse('该媒体不存在或已拆除')),
      history('getSxkHistoryList', 'postings'),
      history('getProjectRecordHistoryList', 'projects'),
      history('getContractHistoryList', 'contracts'),
      history('getInspectHistoryList', 'repairs')
    ]
  }
}

export default service
