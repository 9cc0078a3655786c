/**
 * The codes at the doors of station shops. The staff app scans one and passes it on.
 *
 * A code belongs to one shop at a time, and can be bound again.
 */
import type { BoundShop, Shop, Station } from '@/apps/shop-epidemic-control/endpoints'
import { person } from '../../railway/people'
import { stations } from '../../railway/stations'
import { inTurn, paged, post, refuse, same, type Service } from '../../framework'

/**
 * The shape in which a scan reaches the app: the raw text of the code.
 */
const scanned = (text: string) => ({ sceneParams: text })
/**
 * The routes look up the bare value after `qrCode=`, such as YZ-0102, not this whole text.
 */
const codeOf = (qrCode: string) => scanned(`https://fy.example/shop?qrCode=${qrCode}`)

const brands = ['晨露茶铺', '老街面馆', '云溪书局', '麦浪面包', '7号便利店', '青屏特产·山野干货与手工糕点专营', '半山咖啡', '临江鸭脖']

/** Station 1 has more shops than a screen can list. */
const sampleShops = () => stations.flatMap(({ stationName }, place) =>
  Array.from({ length: place === 0 ? 120 : place === 12 ? 0 : 6 }, (_, index) => ({
    id: 7000 + place * 200 + index,
    shopNum: `${'ABCDEFGHJKLMN'[place]}${1 + index % 3}-${String(index + 1).padStart(3, '0')}`,
    brand: inTurn(brands, index + place),
    stationName,
    branchCompanyName: inTurn(['云州分公司', '澜江分公司', '临江分公司'], place)
  })))

/**
 * The launches cover the cases of the map below: YZ-0001 is bound, YZ-0102 is known but free,
 * YZ-9999 lies beyond the last code, YZ-0120, and the last text is no shop code at all.
 */
const service: Service = {
  users: [
    { token: 'shop-free', role: '车站客运员', does: '扫到未绑定的码，选车站和店铺后绑定', user: person('段小雅'), permissions: [], launch: codeOf('YZ-0102') },
    { token: 'shop-bound', role: '车站客运员', does: '扫到已绑定的码，查看店铺或更换绑定', user: person('黎青'), permissions: [], launch: codeOf('YZ-0001') },
    { token: 'shop-damaged', role: '车站客运员', does: '扫到破损的码', user: person('雷鸣'), permissions: [], launch: codeOf('YZ-9999') },
    { token: 'shop-missing', role: '实习生', does: '扫到别的码', user: person('刘洋'), permissions: [], launch: scanned('https://ticket.example/8821') }
  ],
  path: '/misc-service',
  routes() {
    // Ids leave 200 places for each station, more than the 120 shops of the largest, so they don't
    // overlap: the third shop of the second station is 7000 + 200 + 2 = 7202. The first hundred
    // codes all go to shops of the first station.
    const shops = sampleShops()
    /** The shop that each code is bound to. */
    const codes = new Map<string, number | undefined>(Array.from({ length: 120 }, (_, index) =>
      [`YZ-${String(index + 1).padStart(4, '0')}`, index < 100 ? shops[index]!.id : undefined]))
    // Tests with `has`, not `get`, because a free code is in the map with the value undefined and
    // must not be taken for an unknown one. A null or missing code is looked up as an empty text
    // and refused.
    const knownCode = (qrCode: string | null | undefined) => (codes.has(qrCode ?? '') ? qrCode! : refuse('该二维码无数据', '10005'))

    // The first check answers 1 for a known code without a shop and 0 for a bound one; an unknown
    // code is refused before that.
    return [
      post<{ qrCode: string }, number>('/qrcodeInfo/checkQrCode/b', ({ qrCode }) => (codes.get(knownCode(qrCode)) === undefined ? 1 : 0)),
      post<{ dictType: string }, Station[]>('/sys-dict-data/getDictDataByDictType/b', () =>
        stations.map(({ stationId, stationName }) => ({ dictValue: String(stationId), dictLabel: stationName }))),
      post<{ pageNum: number; pageSize: number; station: string }, { list: Shop[] }>('/shopInfo/getShopList/b', ({ station, ...paging }) => {
        // An unknown station leaves the name undefined, which no shop has, so the list is empty
        // and nothing is refused.
        const name = stations.find(({ stationId }) => same(stationId, station))?.stationName
        return paged(shops.filter(({ stationName }) => stationName === name), paging)
      }),
      post<{ qrCode: string; shopId: number | string }>('/qrcodeInfo/bindShop/b', ({ qrCode, shopId }) => {
        // The shop is looked up before the map is touched, so a refusal leaves the old binding in
        // place.
        const shop = shops.find(({ id }) => same(id, shopId)) ?? refuse('店铺不存在')
        // Overwrites the earlier shop, which is how a code is bound again. knownCode runs before
        // the write, so an unknown code is never added. Several codes may point to the same shop.
        codes.set(knownCode(qrCode), shop.id)
      }),
      post<{ qrCode: string }, BoundShop>('/shopInfo/getShopDetailByQrCode/b', ({ qrCode }) =>
        shops.find(({ id }) => id === codes.get(knownCode(qrCode))) ?? refuse('该二维码未绑定店铺'))
    ]
  }
}

export default service
