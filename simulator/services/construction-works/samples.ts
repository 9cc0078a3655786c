/*
 * Builds the starting data of the service and holds its dictionaries. sampleSites turns each row
 * of works into a Site and has pointsOf, boxesOf, changesOf and daysOf fill it according to
 * project type and position in the list. Ids are computed from the project id, and dates are
 * counted back from today, so the data keeps its age whenever it is built. The dictionaries at the
 * end supply the ids that the sample points, works and materials refer to.
 */
import type { Box } from '@/apps/construction-works/boxes'
import type { ChangeOrder } from '@/apps/construction-works/changeOrders'
import { choosesFromList } from '@/apps/construction-works/supervision'
import { stations } from '../../railway/stations'
import { dayText, daysFromNow, inTurn, momentText, type BackEnd } from '../../framework'
import type { Day, Point, Site } from './site'

export const BUILDER = '云州铁路广告工程公司第一项目部'
const SUPERVISOR = '云州建设工程监理公司'

/** A handwritten signature. */
const strokes = 'M60 90q40-50 70-20t-50 80M150 60q-10 60-40 100M180 70h90M190 105q50-10 90-4M230 50q6 70-34 110q60-30 96-6M330 60q50 0 70 20q20 50 60 70M350 100l30 20M370 80q-10 50-40 80'
/**
 * The SVG has to be percent-encoded: an unescaped # in the stroke colour would start a URL
 * fragment and cut the image off.
 */
const signature = `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 520 200"><path d="${strokes}" fill="none" stroke="#000" stroke-width="7" stroke-linecap="round"/></svg>`)}`

/** Each project's name, type, phase and age in days. */
const works: [name: string, type: number, phase: string, daysAgo: number][] = [
  ['云州南站候车大厅灯箱新增工程', 1, '施工中', 0],
  ['云州西站出站通道LED大屏新建工程（含供电改造及既有墙面恢复）', 2, '施工中', 2],
  ['云州站广告媒体改造工程（二期）', 3, '施工中', 5],
  ['澜江站广告媒体拆除与改造工程', 4, '待验收', 18],
  ['青屏西站广告配电箱整治工程', 5, '施工中', 9],
  ['宁原北站站房标识与广告设施综合维修工程', 6, '施工中', 26],
  ['云州北站商业配电箱新装工程', 5, '配置中', 1],
  ['云州东站站台灯箱新增工程', 1, '已完成', 48],
  ['临江南站广告媒体改造工程', 3, '已完成', 150]
]

/**
 * One state for each of the first ten points of an unfinished project; 0 and 2 occur twice.
 */
const pointStates = [0, 0, 1, 2, 2, 3, 4, 5, 6, 7]

function pointsOf(projectId: number, type: number, isDone: boolean, backEnd: BackEnd): Point[] {
  // Types 5 and 6 have no media points, in line with tasksOf, which offers them no media tasks.
  if (type > 4) return []
  // Types 1 and 2 get ten points, all new. Types 3 and 4 get four more, which are the rebuilt
  // ones.
  return Array.from({ length: type > 2 ? 14 : 10 }, (_, index): Point => {
    const isRebuilt = index >= 10
    // The index wraps after ten, and rebuilt points are shifted by one. Indexes 10 to 13 therefore
    // read places 1 to 4 and get the states 0, 1, 2 and 2.
    const mediaStatus = isDone ? 7 : pointStates[(index + (isRebuilt ? 1 : 0)) % 10]!
    // Numbers count from 001 within a project, for example YZ-701-DX-001. daysOf refers to number
    // 004 by the same pattern, so a change here must be made there too.
    const mediaNum = `YZ-${projectId}-DX-${String(index + 1).padStart(3, '0')}`
    // The areas are written out and not calculated: 3.2 × 1.5 = 4.8, 3.1 × 1.4 = 4.34 and 3 × 1.3
    // = 3.9. Fields are added as the state advances: the picture from 2, the completion report
    // from 3, the acceptance remarks at 6 alone. A condition that is false spreads nothing, so the
    // field is absent and not null.
    return {
      id: projectId * 1000 + index, projectId, mediaNum, oldMediaNum: isRebuilt ? `YZ-旧-${index + 1}` : undefined, isRebuilt, mediaStatus, operationType: isRebuilt ? 2 : 1,
      mediaForm: 101, mediaFormName: '单面灯箱', region: '二层候车区', mediaLocation: 201, mediaLocationName: '二层候车大厅', physicalPosition: 301, location: '东侧检票口上方',
      inkjetMaterialId: 401, inkjetMaterial: '高清灯布',
      mediaLength: 3.2, mediaWidth: 1.5, mediaArea: 4.8, frameLength: 3.1, frameWidth: 1.4, frameArea: 4.34,
      // The first point's visible sizes haven't been measured yet.
      ...(index === 0 && !isDone ? {} : { polishLength: 3, polishWidth: 1.3, polishArea: 3.9 }),
      ...(mediaStatus >= 2 && { frameImgUrl: backEnd.samplePicture(`灯箱${mediaNum}`), frameConfirmRemarks: '画面已核对，按此版本制作' }),
      ...(mediaStatus >= 3 && {
        constructionCompletionAttUrls: [1, 2].map(number => backEnd.samplePicture(`站台作业${number}`)).join(), constructionCompletionRemarks: '灯箱安装完毕，通电正常', constructionCompletionDate: dayText(daysFromNow(-1))
      }),
      ...(mediaStatus === 6 && { acceptanceRemarks: '右下角漏光，请整改后重新上报', acceptanceAttUrl: backEnd.sampleDocument('媒体验收意见单') }),
      ...(index === 4 && mediaStatus === 2 && { supervisionConfirmRemarks: '灯箱边框未打胶，请处理后重新拍照' })
    }
  })
}

function boxesOf(projectId: number, backEnd: BackEnd): Box[] {
  const names = ['候车大厅东侧1号配电箱', '候车大厅西侧2号配电箱', '出站通道广告配电箱', '站台广告总配电箱（含应急回路）', '地下换乘厅配电箱']
  return names.map((distributionBoxName, index): Box => {
    // Must have one entry per name. Two boxes wait for the builder, one for the supervisor, one is
    // done and one is in state 1.
    const status = [2, 2, 3, 4, 1][index]!
    // Measurements exist from state 3 on, and the circuit list is as long as circuitsNum. The
    // third box has index 2, hence five circuits with the values 40.5 to 44.5; the first circuit
    // has type 2 and the others type 1.
    return {
      id: projectId * 100 + index, projectId, distributionBoxName, circuitsNum: 3 + index, status, supervisionFlag: 0,
      ...(status > 2 && {
        threePhaseCurrentA: 12.4, threePhaseCurrentB: 12.1, threePhaseCurrentC: 12.6, voltage: 382, groundResistance: 0, incomingInsulationResistance: 56.5,
        threePhaseBalanceImg: backEnd.samplePicture('配电柜三相表'), systemImg: backEnd.samplePicture('配电柜系统图'), distributionBoxImg: backEnd.samplePicture('配电柜'),
        boxCircuitResultList: Array.from({ length: 3 + index }, (_, place) => ({ circuitSeq: place + 1, circuitType: place ? 1 : 2, circuitValue: `${40 + place}.5` }))
      })
    }
  })
}

export const orderStates: Record<number, string> = { 1: '待监理审核', 2: '待业主审核', 3: '监理已驳回', 4: '业主已驳回', 5: '已通过' }

function changesOf(projectId: number, backEnd: BackEnd): ChangeOrder[] {
  const files = [['灯箱尺寸变更单.pdf'], ['供电线路变更单.pdf', '供电线路变更附图.pdf'], ['安装位置变更单.pdf'], ['材质变更单.pdf'], ['工期变更单（因站内夜间施工天窗调整顺延）.pdf']]
  // index + 1 gives each of the five orderStates once, and the two kinds of rejection remarks sit
  // on the orders in states 3 and 4. An order with two files keeps names and addresses as
  // comma-separated lists in the same order.
  return files.map((names, index) => ({
    id: projectId * 100 + index, projectId, attrName: names.join(), attUrl: names.map(name => backEnd.sampleDocument(name.replace('.pdf', ''))).join(), auditStatus: index + 1,
    supervisionAuditRemarks: index === 2 ? '未附现场照片，请补充后重新提交' : '', wgAuditRemarks: index === 3 ? '变更后材质不符合阻燃要求' : '',
    createName: '秦大勇', createTime: momentText(daysFromNow(-index, '16:20'))
  }))
}

function daysOf(projectId: number, stationId: number, type: number, backEnd: BackEnd): Day[] {
  // Undefined for project types whose work is entered as free text. The work, its items and the
  // material's dicId all branch on this value.
  const listed = choosesFromList(type) ? (type === 5 ? boxWorkKinds : workKinds)[0] : undefined
  return [1, 2, 4].map(daysAgo => {
    const supervisionDate = dayText(daysFromNow(-daysAgo))
    const id = projectId * 100 + daysAgo
    const photo = (text: string) => backEnd.samplePicture(`站台作业${text}`)
    // Yesterday's logs stay unfinished so that there is something to complete; those from two and
    // four days ago are closed.
    const closed = daysAgo > 1
    const qualified = { qualifiedFlag: '1', signatureUrl: signature }
    // Offsets keep the kinds of ids apart: day 70101 has record 120101 and material 140101. These
    // ids, like those of the items and free-text works, stay below the 990,000 that
    // supervisionRoutes passes to numbering. Images in a log are joined with semicolons, unlike
    // the comma-separated completion pictures of a point.
    return {
      id, stationId, supervisionDate, constructionRecordFlag: closed ? 1 : 0, materialRecordFlag: closed ? 1 : 0,
      record: {
        id: id + 50_000, projectId, supervisionRecordId: id, constructionDate: supervisionDate, constructionPeopleNumber: 8 + daysAgo, safetyOfficer: '史建设',
        collectionImgUrls: [photo('班前集合'), photo('安全交底')].join(';'), ...(closed && { peopleNumber: '8', imgUrls: photo('收工清场'), ...qualified })
      },
      works: [{
        projectId, mediaNum: type < 5 ? `YZ-${projectId}-DX-004` : '', dicId: listed?.dicId ?? 900_000 + id, dicValue: listed?.dicValue ?? '墙面基层处理与骨架焊接',
        itemContentList: listed
          ? listed.child.map(({ dicId, dicValue }) => ({ id: id * 10 + dicId, itemDicId: dicId, itemDicValue: dicValue, itemContent: '已按图纸完成，紧固件齐全', imgUrls: photo(dicValue) }))
          : [{ id: id * 10, itemDicValue: '情况说明', itemContent: '骨架焊接完成，焊点已做防锈处理', imgUrls: photo('焊接') }]
      }],
      materials: [{
        id: id + 70_000, projectId, stationId, supervisionDate, dicId: listed && 10020011, dicValue: '阻燃灯布', quantity: 24, remarks: '外包装完好', imgUrls: photo('材料'),
        attUrl: backEnd.sampleDocument('阻燃检测报告'), attName: '阻燃检测报告.pdf', ...(closed && qualified)
      }]
    }
  })
}

export const sampleSites = (backEnd: BackEnd): Site[] => works.map(([projectName, projectType, projectPhaseType, daysAgo], index) => {
  // Ids follow the order of works, from 701 to 709. Inserting a row changes the ids and media
  // numbers of the projects after it.
  const id = 701 + index
  const isDone = projectPhaseType === '已完成'
  // The projects at indexes 1, 4 and 7 span two stations. The sample logs belong to the first
  // station alone.
  const places = [inTurn(stations, index), ...(index % 3 === 1 ? [inTurn(stations, index + 1)] : [])].map(({ stationId, stationName }) => ({ stationId, stationName }))
  // The first six projects get change orders and logs. The second box project has index 6 and so
  // starts with no boxes at all. The update lies half the project's age back, rounded down: five
  // days give two. Its later clock time keeps it after the creation even when both fall on the
  // same day.
  return {
    project: {
      id, projectName, projectType, projectPhaseType, stationsName: places.map(({ stationName }) => stationName).join('、'), entrustStationStationFlag: false,
      createTime: momentText(daysFromNow(-daysAgo, '00:10')), updateTime: momentText(daysFromNow(-Math.floor(daysAgo / 2), '00:20')), mainDeptName: BUILDER, cooperationDeptName: SUPERVISOR
    },
    stations: places,
    documents: ['施工方案', '施工图纸', '施工许可证'].map(attTypeDesc => ({ attTypeDesc, attUrl: backEnd.sampleDocument(`${projectName}${attTypeDesc}`) })),
    points: pointsOf(id, projectType, isDone, backEnd),
    boxes: projectType === 5 && index < 6 ? boxesOf(id, backEnd) : [],
    changes: index < 6 ? changesOf(id, backEnd) : [],
    days: index < 6 ? daysOf(id, places[0]!.stationId, projectType, backEnd) : []
  }
})

export const standards = [
  '车站广告媒体设置技术标准', '灯箱制作与安装工艺标准', 'LED显示屏安装验收规范', '广告配电箱施工与接线标准', '站房内动火作业安全管理办法', '营业线施工安全管理实施细则（广告设施部分，含天窗点外作业补充规定）',
  '阻燃材料进场检验标准', '高处作业防护要求', '媒体编号编制规则', '工程竣工资料归档目录'
]

/**
 * Ids run on from the first one without gaps, so a name inserted in the middle renumbers those
 * behind it. terms(91, …) with two names gives 91 and 92.
 */
const terms = (first: number, ...names: string[]) => names.map((dicValue, index) => ({ dicId: first + index, dicValue }))
/**
 * dicTypeRemark repeats the dicPingyin of an entry in mediaLocation, which links a physical
 * position to its area.
 */
const positions = (first: number, dicTypeRemark: string, ...names: string[]) => terms(first, ...names).map(term => ({ ...term, dicTypeRemark }))

export const dictionary = {
  first_media_type: terms(91, '平面媒体', '电子媒体'),
  media_type: terms(101, '单面灯箱', '双面灯箱', 'LED大屏', '墙贴', '包柱'),
  phcz: terms(401, '高清灯布', '软膜', '车身贴', '阻燃喷绘布'),
  mediaLocation: [
    { dicId: 201, dicValue: '二层候车大厅', dicPingyin: 'hcdt' }, { dicId: 202, dicValue: '一层出站通道', dicPingyin: 'cztd' }, { dicId: 203, dicValue: '站台', dicPingyin: 'zt' }
  ],
  mediaPhysicalLocation: [
    ...positions(301, 'hcdt', '东侧检票口上方', '西侧检票口上方', '中央扶梯两侧'), ...positions(311, 'cztd', '通道南墙', '通道北墙'), ...positions(321, 'zt', '雨棚立柱', '楼梯口')
  ]
}

/**
 * Item ids are the kind's id with a digit appended: kind 501 has the items 5011 and 5012. More
 * than nine items would run into the range of the next kind.
 */
const kind = (dicId: number, dicValue: string, ...items: string[]) => ({ dicId, dicValue, child: terms(dicId * 10 + 1, ...items) })
/**
 * The first kind of this list, or of boxWorkKinds, is the one daysOf uses for its sample works.
 */
export const workKinds = [kind(501, '灯箱安装', '箱体固定', '线路连接'), kind(502, 'LED屏安装', '钢架焊接', '模组拼装', '通电调试'), kind(503, '现场清理', '清理情况')]
export const boxWorkKinds = [kind(511, '配电箱安装', '箱体固定', '接线'), kind(512, '绝缘测试', '测试结果')]
export const materialKinds = [...terms(10020011, '阻燃灯布', '铝合金型材', 'LED模组', '电缆'), { dicId: 10020015, dicValue: '工控机' }]
