/**
 * Line icons as SVG paths for a 24 × 24 view box, for the `path` of `Icon`. A mini-app only contains those that it imports.
 * Draw new ones in the same style: few strokes, round ends, a margin of 3 units.
 */

/* Papers */
export const paper = 'M6 3h9l4 4v14H6zM9.5 11h6M9.5 15h6'
/**
 * The sheet is the outline of `paper`. Pairs after an `l` continue the line relative to its last
 * point, so the tick runs from 9 13.5 through 11.5 16 to 16 11.
 */
export const paperDone = 'M6 3h9l4 4v14H6zM9 13.5l2.5 2.5 4.5-5'
/**
 * The outline stays open from 19 10 down to 11 21, which leaves the lower right corner free for
 * the lens, a circle of radius 3.5 around 15.5 16.
 */
export const paperSearch = 'M11 21H6V3h9l4 4v3M9.5 8h4M9.5 12h1.5M15.5 12.5a3.5 3.5 0 110 7 3.5 3.5 0 010-7zM18 18.5l2.5 2.5'
export const checklist = 'M9 4H5v17h14V4h-4M9 3h6v3H9zM8.5 13.5l2.5 2.5 4.5-5'
export const receipt = 'M6 3h12v18l-3-2-3 2-3-2-3 2zM9 8h6M9 12h6'
export const book = 'M12 6c-2-1.5-5-2-9-2v14c4 0 7 .5 9 2 2-1.5 5-2 9-2V4c-4 0-7 .5-9 2zM12 6v14'
export const inbox = 'M4 13l3-9h10l3 9v7H4zM4 13h5l1 3h4l1-3h5'
export const send = 'M21 4L3 11l6 3 3 6zM9 14l12-10'
/**
 * In `0 114 12` the two arc flags are 1 and 1, and the end point is 4 12: a flag needs no
 * separator after it. The flags choose the long way round, clockwise, so the circle stays open
 * only at the left, beside the arrow head.
 */
export const history = 'M5 7.5A8 8 0 114 12M4 4v4h4M12 8v4.5l3 2'
export const paperClosed = 'M6 3h9l4 4v14H6zM10 11l5 5M15 11l-5 5'
export const calendar = 'M4 6h16v14H4zM4 10.5h16M8 3v5M16 3v5'
/**
 * Repeats `calendar` and adds a tick below its dividing line at 10.5. A change to the frame has to
 * be made in both for the pair to match.
 */
export const calendarDone = 'M4 6h16v14H4zM4 10.5h16M8 3v5M16 3v5M9 15l2.5 2.5 4-4.5'

/* Figures */
export const columns = 'M4 20V10h4v10zM10 20V4h4v16zM16 20v-7h4v7z'
export const trend = 'M4 4v16h16M7.5 15l4-5 3 3L20 6'
/**
 * The small piece is set off from the large one by 3.5 units in both directions: its straight
 * edges lie at 14.5 and 9.5, those of the large piece at 11 and 13.
 */
export const shares = 'M11 4a8.5 8.5 0 108.5 9H11zM14.5 3.5a8.5 8.5 0 015.5 6h-5.5z'
/**
 * The circle takes two half arcs, from 12 3 down to 12 21 and back, because SVG draws nothing for
 * an arc that ends where it starts.
 */
export const money = 'M12 3a9 9 0 110 18 9 9 0 010-18zM8.5 7.5L12 12l3.5-4.5M12 12v5M9 12.5h6M9 15h6'

/* People */
export const person = 'M12 3.5a4 4 0 110 8 4 4 0 010-8zM4 20.5c0-4.5 3.5-6.5 8-6.5s8 2 8 6.5'
/**
 * The shoulders break off at 14.2 14.8 to make room for the plus around 18 17. `4.2.8` is two
 * numbers, 4.2 and .8.
 */
export const personAdd = 'M10 3.5a4 4 0 110 8 4 4 0 010-8zM2.5 20.5c0-4.5 3.3-6.5 7.5-6.5 1.5 0 3 .3 4.2.8M18 14v6M15 17h6'
export const people = 'M9 5a3.5 3.5 0 110 7 3.5 3.5 0 010-7zM2.5 20c0-4 3-6 6.5-6s6.5 2 6.5 6M16 5.5a3.5 3.5 0 010 6M18 14.5c2.2.8 3.5 2.6 3.5 5.5'
export const department = 'M9 3h6v5H9zM3 16h6v5H3zM15 16h6v5h-6zM12 8v4M6 16v-4h12v4'
export const male = 'M10 9.5a5 5 0 110 10 5 5 0 010-10zM13.5 11L20 4.5M15 4.5h5v5'
export const female = 'M12 3.5a5 5 0 110 10 5 5 0 010-10zM12 13.5V21M8.5 17.5h7'
export const crown = 'M4 8l4 4 4-7 4 7 4-4-2 11H6z'
export const card = 'M3 5.5h18v13H3zM3 10h18M7 14.5h4'
export const briefcase = 'M4 8h16v11.5H4zM9 8V4.5h6V8M4 13h16'
export const phone = 'M5 4h4l1.5 4.5-2 1.5a11 11 0 005.5 5.5l1.5-2L20 15v4a1.5 1.5 0 01-1.5 1.5A15 15 0 013.5 5.5 1.5 1.5 0 015 4z'

/* Trains and codes */
export const fastTrain = 'M12 3c4 0 6.5 3.5 6.5 8v4.5a3 3 0 01-3 3h-7a3 3 0 01-3-3V11C5.5 6.5 8 3 12 3zM6 11.5h12M9 15h.01M15 15h.01M8 18.5L6 21M16 18.5l2 2.5'
/**
 * The lamps are strokes of length 0.01, which show as dots thanks to the round line ends; with a
 * length of exactly 0 they would be easy to take for a mistake.
 */
export const slowTrain = 'M8 3h8a3 3 0 013 3v9.5a3 3 0 01-3 3H8a3 3 0 01-3-3V6a3 3 0 013-3zM5 11h14M12 3v8M9 15h.01M15 15h.01M8 18.5L6 21M16 18.5l2 2.5'
export const seatUp = 'M5 4l1.5 10H14M6.5 14v6M14 14v6M17.5 11V3.5M14.5 6.5l3-3 3 3'
/**
 * The half circles of radius 1.5 run anticlockwise, so they bite into both sides between 10.5 and
 * 13.5. With the other sweep flag they would bulge outwards.
 */
export const ticket = 'M3 7h18v3.5a1.5 1.5 0 000 3V17H3v-3.5a1.5 1.5 0 000-3zM14.5 7v2M14.5 11v2M14.5 15v2'
export const qrCode = 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM14 14h2.5v2.5M20 14v.01M14 20h2M20 18v2h-.5'
export const qrCodeAdd = 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM17 14v6M14 17h6'
export const torn = 'M4 10.5V4h16v6.5L16 8l-4 3.5L8 8zM4 16.5L8 14l4 3.5 4-3.5 4 2.5V20H4z'
export const exchange = 'M5 10a7.5 7.5 0 0114-1.5M19.5 4v4.5H15M19 14a7.5 7.5 0 01-14 1.5M4.5 20v-4.5H9'
/**
 * Each line pauses for its knob: the upper one stops at 12 and resumes at 18, while the knob
 * reaches from 12.5 to 17.5.
 */
export const sliders = 'M4 7.5h8M18 7.5h2M15 5a2.5 2.5 0 110 5 2.5 2.5 0 010-5zM4 16.5h2M12 16.5h8M9 14a2.5 2.5 0 110 5 2.5 2.5 0 010-5z'

/* Goods */
export const box = 'M12 3l8 4.5v9L12 21l-8-4.5v-9zM4 7.5l8 4.5 8-4.5M12 12v9'
/**
 * The top edge is open between 7 and 17 for the arrow. `boxOut` and `boxBack` use the same box.
 */
export const boxIn = 'M7 10H4v10h16V10h-3M12 3v12M8 11l4 4 4-4'
export const boxOut = 'M7 10H4v10h16V10h-3M12 15V3M8 7l4-4 4 4'
export const boxBack = 'M7 10H4v10h16V10h-3M9 3L6 6l3 3M6 6h4.5a3.5 3.5 0 013.5 3.5V15'
export const bolt = 'M13 3L5 13.5h6L10 21l9-11h-6.5z'
export const truck = 'M8.5 17H15M3 6h11v11M14 10h4l3 3.5V17h-1M3 6v11h1M6.5 15a2 2 0 110 4 2 2 0 010-4zM17.5 15a2 2 0 110 4 2 2 0 010-4z'
/**
 * Three arcs, each 6 wide, lead from 21 9 back to 3 9 as the scallops of the awning. They hang
 * down to 12, where the walls begin.
 */
export const shop = 'M5 12v8h14v-8M5 4h14l2 5a3 3 0 01-6 0 3 3 0 01-6 0 3 3 0 01-6 0zM10 20v-4.5h4V20'
export const groups = 'M4 4h6.5v6.5H4zM13.5 4H20v6.5h-6.5zM4 13.5h6.5V20H4zM13.5 13.5H20V20h-6.5z'
export const bag = 'M5.5 8h13L20 20.5H4zM9 10.5V7a3 3 0 016 0v3.5'
export const oven = 'M3 5h18v13H3zM6 8h9v7H6zM18 8.5v.01M18 12v.01M6 18v2M18 18v2'

/* Meals */
export const meal = 'M7 3v18M4 3v4.5a3 3 0 006 0V3M17.5 21V3C15 5 14 8 14 13h3.5'
export const flame = 'M12 3c.5 4.5 6 6 6 11.5a6 6 0 01-12 0C6 12 7 10.5 8 9.5c.5 1.5 1.2 2.3 2.2 2.5C10 9 10.5 6 12 3z'
export const hourglass = 'M6 3h12M6 21h12M7.5 3c0 5 2.5 6.5 4.5 9 2-2.5 4.5-4 4.5-9M7.5 21c0-5 2.5-6.5 4.5-9 2 2.5 4.5 4 4.5 9'
/**
 * The second arrow is the first turned by 180 degrees around 12 12: the tip at 19 6 becomes the
 * one at 5 18. Moving one alone would break the symmetry.
 */
export const again = 'M4 11V9.5A3.5 3.5 0 017.5 6H19M16 3l3 3-3 3M20 13v1.5a3.5 3.5 0 01-3.5 3.5H5M8 21l-3-3 3-3'

/* Work */
export const wrench = 'M14.7 6.3a4 4 0 015-1.3l-2.6 2.6.4 2 2 .4L22 7.4a4 4 0 01-5.4 4.9L8 21a2.1 2.1 0 01-3-3l8.7-8.6a4 4 0 011-3.1z'
export const shield = 'M12 3l8 3v6c0 5-3.5 7.8-8 9-4.5-1.2-8-4-8-9V6zM12 8v4.5M12 16h.01'
export const info = 'M12 3a9 9 0 110 18 9 9 0 010-18zM12 11v5.5M12 7.5v.01'
export const picture = 'M4 5h16v14H4zM4 16l5-5 4 4 3-3 4 4M15 9h.01'
export const upDown = 'M8 20V4.5M4 8.5l4-4 4 4M16 4v15.5M12 15.5l4 4 4-4'
export const helmet = 'M4 16.5a8 8 0 0116 0M2.5 16.5h19V19h-19zM9.5 11V5.5h5V11'
export const drop = 'M12 3c4 5 6 8 6 11.5a6 6 0 01-12 0C6 11 8 8 12 3z'
export const broom = 'M20 3l-7 8M10 9.5l5 4.5c0 3-2 6-4.5 7L3 14.5C5 12 7.5 10 10 9.5zM7.5 18l2-3'
export const bin = 'M4 6.5h16M9 6.5V4h6v2.5M6 6.5l1 14h10l1-14M10 10.5v6M14 10.5v6'

/* Pictures */
export const video = 'M3 7h12v10H3zM15 11l6-3v8l-6-3'
/**
 * Reaches from 8 to 19, so its centre of gravity, at about 11.7, lies close to the middle of the
 * view box.
 */
export const play = 'M8 5l11 7-11 7z'
export const download = 'M12 4v11M7 10.5l5 5 5-5M4 20h16'
