/** Items that can be deep-cleaned in addition to the daily work. */
export const deepCleaningItems = [
  '空调回风口滤网拆洗',
  '座椅套整车更换清洗',
  '地毯蒸汽清洗',
  '卫生间集便器除垢',
  '车窗密封条缝隙除尘',
  '餐车冷藏柜除霜消毒',
  '行李架及顶板除尘',
  '风挡连接处地板胶条、踏板夹缝积尘清理并涂抹防护剂',
  '电茶炉水垢清除'
].map((itemName, index) => ({ id: index + 1, itemName }))

export const deepCleaningNames = (ids: number[]): string =>
  deepCleaningItems.filter(item => ids.includes(item.id)).map(item => item.itemName).join('、')
