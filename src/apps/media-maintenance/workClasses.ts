/** The classes of work in an inspection. Inspectors of a third party have their own classes. */
export const cabinetPatrol = '经营部配电柜巡查'
export const powerBankPatrol = '客运车站共享充电宝日常巡查'
export const screenPatrol = '客运车站刷屏机日常巡查'

export const ownClasses = ['经营部日常广告媒体巡查', cabinetPatrol, '分公司职能部门抽查', '各级干部履职督查']
export const thirdPartyClasses = [powerBankPatrol, screenPatrol]
