/*
 * Lists the report tiles of the dashboard by section. Each tile gets its path from a page name,
 * and carries the same permission key that the live figures check before they load.
 */
import { again, calendar, columns, crown, flame, hourglass, meal, people, person, personAdd, shares, trend } from '@/components/icons'
import type { Tile } from '@/components/Tiles.vue'

/** The permission key for the live figures and the reports. */
export const RIGHT = 'assistant:high_speed_rail_ordering:query'

export interface Entry extends Tile {
  path: string
}

/**
 * The page name is used for both the folder and the file, so 'month_bill' gives
 * "/pages/statement/month_bill/month_bill".
 */
const entry = (title: string, icon: string, page: string): Entry => ({ title, icon, path: `/pages/statement/${page}/${page}`, right: RIGHT })

/**
 * Kept in a constant because it appears twice: as a tile of the first section, and as the `more`
 * report of the member section.
 */
const members = entry('会员数据', crown, 'vip_data')
const dishes = entry('点餐数据', meal, 'order_food_data')

/** The reports by section. `more` is a report with all data of the section. */
export const sections: readonly { title: string; entries: readonly Entry[]; more?: Entry }[] = [
  {
    title: '数据中心',
    entries: [
      entry('经营分析', trend, 'business_analysis'),
      entry('月账单', calendar, 'month_bill'),
      entry('顾客分析', people, 'customer_analysis'),
      members,
      dishes
    ]
  },
  {
    title: '会员数据',
    more: members,
    entries: [
      entry('点餐客流', person, 'member_flow'),
      entry('重复下单', again, 'repeat_order'),
      entry('下单对比', columns, 'order_contrast'),
      entry('新增用户', personAdd, 'new_customer')
    ]
  },
  {
    title: '点餐数据',
    more: dishes,
    entries: [
      entry('热销菜品', flame, 'hotsale_foods'),
      entry('滞销菜品', hourglass, 'unsalable_foods'),
      entry('渠道比例', shares, 'order_qrcode_ratio')
    ]
  }
]
