/** Sample pictures: a scene that fits the caption, varied a little each time, with the caption as a camera stamp. */

type Scene = (pick: (count: number) => number) => string

/**
 * Shapes are painted in the order they are written, so a later box covers an earlier one. Further
 * attributes in `more` are inserted as they are and must already be valid SVG.
 */
const box = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`
/**
 * The index starts at 0, and the pieces are joined without a separator, since an array put into a
 * template directly would add commas.
 */
const times = (count: number, draw: (index: number) => string) => Array.from({ length: count }, (_, index) => draw(index)).join('')

/** Posters for the illuminated panels of a station. */
const posters = [
  `<rect width="200" height="120" fill="#1d6f8a"/><circle cx="150" cy="34" r="16" fill="#ffd27a"/><path d="M0 120L60 50l34 38 30-24 76 56z" fill="#0e4256"/>`,
  `<rect width="200" height="120" fill="#b3382f"/><path d="M54 58h92q0 44-46 44t-46-44z" fill="#f6e3c0"/><path d="M62 58q8-16 24-12 12-12 26 0 18-4 24 12z" fill="#fff"/><path d="M84 34q6-8 0-18M104 32q6-8 0-18M122 34q6-8 0-18" stroke="#f6c9a0" stroke-width="3" fill="none"/>`,
  `<rect width="200" height="120" fill="#274b3a"/><path d="M0 90q50-40 100-10t100-20v60H0z" fill="#7fae5e"/><path d="M0 104q60-30 110-8t90-12v36H0z" fill="#a8cc7d"/>`,
  `<rect width="200" height="120" fill="#26304f"/><rect x="70" y="18" width="60" height="88" rx="8" fill="#0f1424" stroke="#8fa4d8" stroke-width="3"/><circle cx="100" cy="60" r="16" fill="#5fd0c5"/>`
]
/**
 * Scales the 200 × 120 poster until it fills the frame and cuts off what sticks out. In a frame of
 * 528 × 302 the scale is 2.64, which makes the poster 316.8 high, so 7.4 is lost at the top and at
 * the bottom. The index must be that of an existing poster, hence `pick(4)` in the scenes; a new
 * poster is only shown once those counts are raised too.
 */
const poster = (index: number, x: number, y: number, width: number, height: number) =>
  `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="0 0 200 120" preserveAspectRatio="xMidYMid slice">${posters[index]}</svg>`

/**
 * A full background that scenes must put first, or it would hide their shapes. Wall and floor meet
 * at y = 420, and the floor lines spread towards the viewer. The last lamp runs from 730 to 820
 * and is cut by the picture's edge.
 */
const hall = `${box(0, 0, 800, 420, '#cfd8df')}${box(0, 420, 800, 180, '#9aa5ad')}
  <path d="M0 420L250 600M800 420L550 600M400 420v180M180 420L-80 600M620 420L880 600" stroke="#8b969f" stroke-width="2"/>
  ${times(6, index => box(30 + index * 140, 26, 90, 8, '#fff'))}`

/**
 * The seams between the wall panels end at 430, where the lower surface begins.
 */
const kitchen = `${box(0, 0, 800, 600, '#dbe1e4')}${box(0, 430, 800, 170, '#b4bdc2')}${times(5, index => box(index * 170, 0, 4, 430, '#cad2d6'))}`
/**
 * A complete scene, background included. Goods are 48 high and start 48 above their shelf, at 172
 * for the shelf at 220, so they stand on it; change both numbers together. Colours shift by one
 * place per shelf: two colours form a checkerboard, four form diagonals. The list must not be
 * empty, as the remainder picks its entry.
 */
const cabinet = (glass: string, goods: string[]) => `${kitchen}${box(250, 50, 300, 480, '#eef1f2', 'rx="14"')}${box(250, 50, 300, 54, '#39444c', 'rx="14"')}${box(272, 122, 256, 340, glass, 'rx="6"')}
  ${times(3, shelf => `${box(272, 220 + shelf * 110, 256, 6, '#f7f9fa')}${times(4, place => box(288 + place * 60, 172 + shelf * 110, 40, 48, goods[(shelf + place) % goods.length]!, 'rx="6"'))}`)}
  ${box(510, 240, 10, 110, '#8b969d', 'rx="5"')}${box(440, 68, 84, 18, '#7fe0a8', 'rx="4"')}`

/**
 * The first matching entry wins, so order is part of the meaning. The exact name "微波炉" shows the
 * appliance, while "微波炉故障" falls through to the washroom and galley. "施工作业" shows a train, because
 * "作业" is tested before "施工". Put narrow patterns above broad ones and keep the catch-all last.
 * The patterns must not get the `g` flag, with which `test` would remember its position between
 * captions.
 */
const scenes: [RegExp, Scene][] = [
  // An appliance in a train's galley, or a screen in its cars.
  [/^微波炉$/, () => `${kitchen}${box(130, 170, 540, 300, '#e9ecee', 'rx="18"')}${box(156, 198, 370, 244, '#20272d', 'rx="10"')}${box(186, 226, 310, 188, '#39444d', 'rx="6"')}
    <ellipse cx="341" cy="388" rx="110" ry="14" fill="#7d8a93"/>${box(508, 214, 12, 212, '#aab4ba', 'rx="6"')}${box(550, 204, 96, 40, '#12201a', 'rx="4"')}${box(562, 216, 60, 16, '#66e09a')}
    ${times(9, index => box(552 + (index % 3) * 33, 262 + Math.floor(index / 3) * 34, 26, 24, '#c6ced3', 'rx="4"'))}${box(552, 376, 92, 46, '#d3dade', 'rx="8"')}`],
  [/^电开水炉$/, () => `${kitchen}${box(280, 60, 240, 420, '#d5dcdf', 'rx="26"')}${box(300, 60, 40, 420, '#eef2f3')}${box(320, 120, 160, 70, '#26323a', 'rx="8"')}${box(340, 140, 70, 30, '#ff8d5c')}
    <circle cx="446" cy="155" r="14" fill="#66e09a"/><path d="M400 300v44h-34v34" stroke="#59656d" stroke-width="18" fill="none" stroke-linejoin="round"/><path d="M376 292h48" stroke="#c2412d" stroke-width="16" stroke-linecap="round"/>
    ${box(310, 420, 180, 22, '#7b878e', 'rx="6"')}`],
  [/^冷藏展示柜$/, () => cabinet('#a9d3e6', ['#d9482b', '#f2c14e', '#3f8f5a', '#f4f4f0'])],
  [/^(保温柜|蒸汽烤箱)$/, () => cabinet('#5a3b25', ['#e9dcc0', '#d98b2b'])],
  [/^商务座多功能/, pick => `${box(0, 0, 800, 600, '#d9d5cc')}${box(110, 90, 580, 350, '#15191f', 'rx="22"')}${poster(pick(4), 136, 114, 528, 302)}${box(370, 440, 60, 90, '#7d868d')}${box(290, 524, 220, 22, '#5f686f', 'rx="8"')}`],
  // A meal on a wooden table, seen from above.
  [/[饭粥]|[肉鸡]面|套餐/, pick => `${box(0, 0, 800, 600, '#dcb88f')}${times(6, index => box(0, 96 + index * 100, 800, 3, '#c9a277'))}
    <circle cx="400" cy="306" r="262" fill="#0a1420" opacity=".18"/><circle cx="400" cy="296" r="260" fill="#fff"/><circle cx="400" cy="296" r="216" fill="#f0ece3"/>
    <path d="M400 96a200 200 0 010 400q-70-90-40-200t40-200z" fill="${['#9c4a23', '#c8502c', '#d98b2b', '#7b5a3a'][pick(4)]}"/>
    <path d="M392 96a200 200 0 000 400q-76-90-44-200t44-200z" fill="#fffdf6" stroke="#e6dfcf" stroke-width="4"/>
    ${times(9, index => box(414 + (index % 3) * 48, 190 + Math.floor(index / 3) * 74, 40, 34, ['#f2c14e', '#e9dcc0', '#d9482b'][(index + pick(3)) % 3]!, `rx="10" transform="rotate(${index * 23} 440 300)"`))}
    ${times(5, index => `<ellipse cx="${250 + index * 18}" cy="${400 + (index % 2) * 22}" rx="30" ry="13" fill="${['#4f8f3a', '#6fae4d'][index % 2]}" transform="rotate(${index * 37} ${250 + index * 18} 408)"/>`)}
    <path d="M690 90L742 540M722 86l40 452" stroke="#7a4a24" stroke-width="11" stroke-linecap="round"/>`],
  // Inside a train: rows of seats along the window.
  [/座椅|地面|车窗|窗台|网兜|踏板|车门|地毯|行李架/, pick => {
    // Picked once, before the loop, so that all seats share one cloth; a pick inside `times` could
    // give each part another colour.
    const cloth = ['#35608f', '#3d5a80', '#8a3b3b'][pick(3)]!
    return `${box(0, 0, 800, 600, '#e6e4de')}${box(0, 70, 800, 26, '#c9c6bd')}
      ${times(3, index => `${box(40 + index * 260, 130, 200, 150, '#a9cbe0', 'rx="26"')}<path d="M${46 + index * 260} 250q60-46 110-14t78-16v34q0 22-26 22h-136q-26 0-26-22z" fill="#7c9f6c"/>`)}
      ${times(4, index => `<g transform="translate(${-30 + index * 220} 0)">${box(24, 280, 120, 210, cloth, 'rx="24"')}${box(40, 292, 88, 46, '#f4f2ec', 'rx="12"')}${box(6, 440, 160, 70, cloth, 'rx="18"')}${box(146, 400, 18, 80, '#50555c', 'rx="8"')}</g>`)}
      ${box(0, 520, 800, 80, '#7d7a75')}`
  }],
  // The washroom and the galley of a train.
  [/便器|洗手|婴儿|纸|补充|茶炉|吧台|微波炉|冷藏|卫生间|垃圾/, pick => `${box(0, 0, 800, 600, '#dfe4e6')}
    ${times(5, index => box(index * 170, 0, 4, 380, '#c9d0d3'))}${box(250, 60, 300, 210, '#b6cbd6', 'rx="16"')}${box(262, 72, 276, 186, '#d6e4ea', 'rx="10"')}
    ${box(60, 380, 680, 40, '#8d979c', 'rx="10"')}${box(90, 420, 620, 180, '#b9c1c5')}<ellipse cx="400" cy="396" rx="120" ry="20" fill="#f7f9fa"/>
    <path d="M400 380v-50q0-22 34-22" stroke="#7a858b" stroke-width="14" fill="none" stroke-linecap="round"/>
    ${box(600, 290, 60, 90, ['#f4f4f0', '#e8b04a', '#5d9c8a'][pick(3)]!, 'rx="10"')}${box(120, 320, 90, 60, '#f7f7f5', 'rx="8"')}`],
  // A large screen above the concourse.
  [/LED|大屏|LCD|刷屏|屏/, pick => `${hall}${box(120, 80, 560, 250, '#12161d', 'rx="6"')}${poster(pick(4), 132, 92, 536, 226)}${box(370, 0, 12, 80, '#75808a')}${box(420, 0, 12, 80, '#75808a')}`],
  // Electrical cabinets.
  [/配电|空开|充电|电源|线路/, pick => `${box(0, 0, 800, 600, '#b7bcbf')}${box(210, 60, 380, 500, '#e2e4e3', 'rx="6"')}${box(232, 84, 336, 450, '#8e979c')}
    ${times(3, row => times(7, column => `${box(252 + column * 43, 116 + row * 120, 34, 70, '#f0f1ee', 'rx="3"')}${box(262 + column * 43, 134 + row * 120, 14, 26, (row * 7 + column) % 9 === pick(9) ? '#c9372c' : '#30363b')}`))}
    <path d="M260 480q80 40 150 0t140 10" stroke="#b98a2f" stroke-width="8" fill="none"/>`],
  // A train at the platform.
  [/站台|作业|列车|动车|车组|上水/, pick => `${box(0, 0, 800, 600, '#bcd2e0')}<path d="M0 0h800v90L0 150z" fill="#76828c"/>
    <path d="M0 230h560q150 0 220 150H0z" fill="#f3f5f6"/><path d="M0 262h520q70 0 110 44H0z" fill="#2b3945"/><path d="M0 336h740l14 18H0z" fill="${['#1f5fa8', '#c2412d', '#157a5c'][pick(3)]}"/>
    ${box(0, 380, 800, 24, '#3f464c')}${box(0, 404, 800, 196, '#a7acae')}${box(0, 420, 800, 12, '#e7c64a')}${times(3, index => box(100 + index * 290, 100, 16, 320, '#5b666f'))}`],
  // Headphones on a table.
  [/耳机/, pick => `${box(0, 0, 800, 600, '#dfe3e6')}${box(0, 430, 800, 170, '#c3cad0')}<ellipse cx="400" cy="500" rx="230" ry="26" fill="#0a1420" opacity=".22"/>
    <path d="M220 340a180 190 0 01360 0" fill="none" stroke="${['#23292f', '#3a4650', '#275d92'][pick(3)]}" stroke-width="34" stroke-linecap="round"/><path d="M236 300a166 170 0 01328 0" fill="none" stroke="#fff" stroke-width="6" opacity=".25"/>
    ${[176, 514].map(x => `${box(x, 320, 110, 176, '#23292f', 'rx="46"')}${box(x + 16, 340, 78, 136, '#4c565f', 'rx="34"')}`).join('')}`],
  // Goods on a shelf.
  [/设备|仓库|耳机|箱体|物资|材料|备品|餐盒|包装/, pick => `${box(0, 0, 800, 600, '#d5d2ca')}${times(3, row => `${box(60, 180 + row * 170, 680, 14, '#6f7880')}
    ${times(5, column => { const height = 70 + ((row * 3 + column * 5 + pick(7)) % 5) * 14; return box(84 + column * 130, 180 + row * 170 - height, 108, height, ['#c49a63', '#b98850', '#d3ad7a'][(row + column) % 3]!, 'rx="3"') })}`)}
    ${box(60, 40, 14, 560, '#59636b')}${box(726, 40, 14, 560, '#59636b')}`],
  // A construction site in the station.
  [/施工|工程|安装|拆除|交底|会议/, () => `${hall}${box(80, 150, 640, 300, '#dfe5e8')}${times(4, index => `${box(110 + index * 180, 120, 12, 360, '#d49a2a')}${box(80, 180 + index * 80, 640, 8, '#d49a2a')}`)}
    <path d="M560 560l34-90h30l34 90z" fill="#e2602c"/><path d="M577 516h64l8 20h-80z" fill="#fff"/>`],
  // An illuminated advertising panel on the wall; also used for any other caption.
  [/./, pick => `${hall}${box(190, 90, 420, 272, '#5c666e', 'rx="8"')}${poster(pick(4), 204, 104, 392, 244)}<path d="M204 104h392L420 348H204z" fill="#fff" opacity=".08"/>
    ${box(60, 200, 34, 260, '#e9edf0')}${box(710, 200, 34, 260, '#e9edf0')}`]
]

/**
 * Lies between 330 and 482 across and 170 and 350 down. Every crop made by `drawPicture` shows at
 * least 160 to 640 and 120 to 480, so the damage stays in view.
 */
const damage = `<path d="M330 170l40 60-26 20 48 70-14 30M370 230l54 8 30-30" stroke="#fff" stroke-width="5" fill="none" opacity=".9"/>
  <path d="M344 250l48 70 90 30-20-96z" fill="#10151b" opacity=".55"/>`

/**
 * The caption alone decides the picture: the same caption gives the same image on every request,
 * and nothing has to be stored.
 */
export function drawPicture(caption: string): string {
  // Turns the caption into a starting number, letter by letter, so that the order of letters
  // counts too. "A" gives 7 × 31 + 65 = 282; an empty caption leaves 7.
  let number = [...caption].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 65_521, 7)
  // Each call moves the shared number on and returns a value from 0 up to, but not including, the
  // count. For "A", 282 becomes 21224, and `pick(160)` returns 104. An added, removed or moved
  // call therefore changes every later choice in the picture.
  const pick = (count: number) => (number = (number * 75 + 74) % 65_537) % count
  // The fallback serves an empty caption, which even the catch-all pattern doesn't match.
  const scene = scenes.find(([words]) => words.test(caption))?.[1] ?? scenes.at(-1)![1]
  // Independent of the scene: damage can be laid over any of them.
  const broken = /破损|故障|损坏|脱落|遮挡|移位/.test(caption)
  // The crop is 640 to 799 wide and three quarters as high, the same shape as the picture, so it
  // enlarges the scene by up to 1.25 without distortion or empty margins.
  const width = 640 + pick(160)
  // The ampersand must go first; otherwise the one that the replacement for "<" brings in would be
  // escaped again. This is enough for text between tags, where the stamp is placed, but not for an
  // attribute, since quotes stay as they are.
  const stamp = caption.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
  // Only the inner drawing is cropped; light and stamp lie outside it and keep their place and
  // size. The picks run from left to right: light, crop, then scene. For "A" the width is 744, the
  // light sits at 56%, and the crop starts at 38 across and 4 down.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="0 0 800 600">
    <defs><radialGradient id="light" cx="${30 + pick(40)}%" cy="30%" r="90%"><stop offset=".3" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#0a1420" stop-opacity=".5"/></radialGradient></defs>
    <svg viewBox="${pick(800 - width + 1)} ${pick(600 - width * 0.75 + 1)} ${width} ${width * 0.75}">${scene(pick)}${broken ? damage : ''}</svg>
    ${box(0, 0, 800, 600, 'url(#light)')}
    <text x="24" y="572" font-family="system-ui, sans-serif" font-size="26" fill="#fff" stroke="#0a1420" stroke-width="4" stroke-opacity=".45" paint-order="stroke">${stamp}</text>
  </svg>`
}
