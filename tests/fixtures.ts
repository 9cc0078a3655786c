import { test as base, expect, type Locator, type Page } from '@playwright/test'
import type { Position, RaisedMessage } from '@/platform/host'
import type { PreparedReply } from '../simulator/back-end'
import type { PluginCall } from '../simulator/phone'
import type { PaymentResult } from '../simulator/phone/payment'
import { launchTextOf, usersOf, userWith } from '../simulator/samples'
import type { SeenRequest } from '../simulator/seen-request'
import { startSimulator } from '../simulator/server'

/**
 * What the end-to-end tests share. Each worker has its own simulator, each test a fresh back end:
 *
 *     test('…', async ({ open, front, backEnd, messages }) => {
 *       await open('depot-tasks', { user: 'depot-checker' })
 *       await backEnd.reply({ path: '/getInfo', status: 500 })
 *       await front.getByText('刷新').click()
 *       expect(await messages()).toContainEqual({ kind: 'toast', title: '', text: '…' })
 *     })
 */
export { expect }
export type { PreparedReply, SeenRequest }

export interface Opening {
  /** The whole launch text, or fields to add to the user's text. "" starts without a launch text. */
  launch?: string | Record<string, unknown>
  /** The token of a sample user. Default: the mini-app's first sample user. */
  user?: string
  platform?: 'ios' | 'android'
  /** A page of the mini-app with its query. */
  page?: string
}

/** The simulated back end, reset to its sample data before each test. */
export interface BackEnd {
  /** Returns the requests so far, oldest first. With `path`, only those whose path ends with it. */
  requests(path?: string): Promise<SeenRequest[]>
  /** Prepares the next answers for a path or the end of one. */
  reply(...replies: PreparedReply[]): Promise<void>
  /** Restores the sample data and drops prepared answers. */
  reset(): Promise<void>
}

const pixel = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64')

/** A picture for a file chooser. */
export const photo = (name = 'photo.png') => ({ name, mimeType: 'image/png', buffer: pixel })

/* ---- What is on the screen ---- */

type Place = Page | Locator

/** The form row with this label, whether it is marked as required or not. */
export const row = (place: Place, label: string) =>
  place.getByRole('group', { name: new RegExp(`^(必填)?\\s*${label.replace(/[()]/g, '\\$&')}$`) })

export const button = (place: Place, name: string | RegExp) => place.getByRole('button', { name, exact: true })
export const tap = (place: Place, name: string | RegExp) => button(place, name).click()

export const dialog = (page: Page) => page.getByRole('alertdialog')
/** Taps a button of the open dialog. */
export const answer = (page: Page, name = '确定') => tap(dialog(page), name)

export const sheet = (page: Page, name?: string) => page.getByRole('dialog', { name })
/** Confirms what has been chosen in the open sheet. */
export const confirm = (page: Page) => tap(sheet(page), /^确[定认]$/)

/** A toast as `messages` returns it. */
export const toast = (text: string) => ({ kind: 'toast', title: '', text })

/** Chooses files with a button that opens the phone's file chooser. Default: one photo. */
export async function chooseFiles(button: Locator, ...files: ReturnType<typeof photo>[]): Promise<void> {
  const chooser = button.page().waitForEvent('filechooser')
  await button.click()
  await (await chooser).setFiles(files.length ? files : [photo()])
}

/** Whether the mini-app would accept a tap here now. The event it sends is stopped before anything else receives it. */
function acceptsTap(element: Element, position?: Point): boolean {
  const { x, y, width, height } = element.getBoundingClientRect()
  const { x: across, y: down } = position ?? { x: width / 2, y: height / 2 }
  let accepted = false
  const answer = (event: Event) => {
    accepted = true
    event.stopImmediatePropagation()
  }
  document.addEventListener('mousedown', answer, { capture: true })
  element.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, cancelable: true, detail: 1, clientX: x + across, clientY: y + down }))
  document.removeEventListener('mousedown', answer, { capture: true })
  return accepted
}

/** Waits until the mini-app accepts a tap, as it ignores taps on something that has only just appeared. */
async function waitUntilTappable(on: Locator, { position, timeout }: Parameters<Locator['click']>[0] = {}): Promise<void> {
  await on.hover({ position, timeout, trial: true })
  await expect(on).toBeEnabled({ timeout })
  for (let moment = 0; moment < 12 && !(await on.evaluate(acceptsTap, position)); moment++) await on.page().waitForTimeout(50)
}

/** Makes all clicks on this page wait like this, unless they are forced. */
function slowDown(page: Page): void {
  const locators: Locator = Object.getPrototypeOf(page.locator('body'))
  if ('pace' in locators) return
  Object.assign(locators, { pace: 'calm' })
  for (const way of ['click', 'dblclick', 'tap', 'check', 'uncheck'] as const) {
    const act = locators[way]
    locators[way] = async function (this: Locator, options) {
      if (!options?.trial && !options?.force) await waitUntilTappable(this, options)
      return act.call(this, options)
    }
  }
}

interface Point {
  x: number
  y: number
}

/** The phone around the mini-app. */
export interface Phone {
  scan(text: string | null): Promise<void>
  pay(result: PaymentResult): Promise<void>
  /** Null means that the user denies access. */
  setPosition(position: Position | null): Promise<void>
  /** The phone's back key. */
  back(): Promise<void>
  /** Puts the phone away and takes it out again. */
  putAway(): Promise<void>
  /** Taps twice in the same place, even if the first tap has put something else there. */
  doubleTap(on: Locator, pause?: number): Promise<void>
  /** Swipes with one finger, which rests before it is lifted. */
  swipe(from: Point, to: Point): Promise<void>
  failNextQuit(): Promise<void>
  left(): Promise<boolean>
  plugins(): Promise<PluginCall[]>
}

interface Fixtures {
  /** Opens a mini-app as the staff app does. */
  open(miniApp: string, opening?: Opening): Promise<Page>
  /** The visible page. Covered pages stay in the document, hidden. */
  front: Locator
  backEnd: BackEnd
  phone: Phone
  /** Every toast and dialog so far. */
  messages(): Promise<RaisedMessage[]>
}

async function readyBuild(name: string): Promise<string> {
  const reply = await fetch(`${process.env.BUILDS}/${name}`)
  const text = await reply.text()
  if (!reply.ok) throw new Error(text)
  return text
}

export const test = base.extend<Fixtures, { simulator: string }>({
  simulator: [
    async ({}, use) => {
      const simulator = await startSimulator(0, readyBuild)
      await use(simulator.address)
      simulator.close()
    },
    { scope: 'worker' }
  ],
  baseURL: ({ simulator }, use) => use(simulator),

  page: async ({ page }, use) => {
    slowDown(page)
    await use(page)
  },

  backEnd: [
    async ({ request }, use) => {
      const backEnd: BackEnd = {
        async requests(path = '') {
          const seen: SeenRequest[] = await (await request.get('/backend/requests')).json()
          return seen.filter(entry => entry.path.endsWith(path))
        },
        async reply(...replies) {
          await request.post('/backend/replies', { data: replies })
        },
        async reset() {
          await request.post('/backend/reset')
        }
      }
      await backEnd.reset()
      await request.delete('/backend/requests')
      await use(backEnd)
    },
    { auto: true }
  ],

  open: ({ page }, use) =>
    use(async (miniApp, { launch, user, platform, page: target } = {}) => {
      const query = new URLSearchParams()
      const somebody = user ? userWith(user) : usersOf(miniApp)[0]
      if (!somebody) throw new Error(`No sample user has the token ${user}`)
      if (typeof launch === 'string') query.set('launch', launch)
      else if (launch || user) query.set('launch', launchTextOf(somebody, launch))
      if (platform) query.set('platform', platform)
      await page.goto(`/apps/${miniApp}/?${query}${target ? `#${target}` : ''}`)
      return page
    }),

  front: ({ page }, use) => use(page.locator('.page:visible')),

  phone: ({ page }, use) =>
    use({
      scan: text => page.evaluate(text => window.simulator.scan(text), text),
      pay: result => page.evaluate(result => window.simulator.pay(result), result),
      setPosition: position => page.evaluate(position => void (window.simulator.position = position), position),
      back: async () => void (await page.goBack()),
      putAway: () => page.evaluate(() => {
        for (const state of ['hidden', 'visible']) {
          Object.defineProperty(Document.prototype, 'visibilityState', { configurable: true, get: () => state })
          document.dispatchEvent(new Event('visibilitychange'))
        }
      }),
      async doubleTap(on, pause = 120) {
        await waitUntilTappable(on)
        const { x, y, width, height } = (await on.boundingBox())!
        const finger = await page.context().newCDPSession(page)
        const begun = Date.now()
        // Each touch carries its own time, so that a busy machine doesn't lengthen the pause.
        const touch = (type: 'touchStart' | 'touchEnd', after: number, ...touchPoints: Point[]) =>
          finger.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: (begun + after) / 1000 })
        for (const after of [0, pause]) {
          await page.waitForTimeout(begun + after - Date.now())
          await touch('touchStart', after, { x: x + width / 2, y: y + height / 2 })
          await touch('touchEnd', after + 20)
        }
      },
      async swipe(from, to) {
        const finger = await page.context().newCDPSession(page)
        const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
          finger.send('Input.dispatchTouchEvent', { type, touchPoints })
        const steps = 5
        await touch('touchStart', from)
        for (let step = 1; step <= steps; step++) {
          await touch('touchMove', { x: from.x + ((to.x - from.x) * step) / steps, y: from.y + ((to.y - from.y) * step) / steps })
        }
        // A pause before lifting the finger, so that nothing keeps scrolling.
        await page.waitForTimeout(150)
        await touch('touchEnd')
      },
      failNextQuit: () => page.evaluate(() => window.simulator.failNextQuit()),
      left: () => page.evaluate(() => window.simulator.left),
      plugins: () => page.evaluate(() => window.simulator.plugins)
    }),

  messages: ({ page }, use) => use(() => page.evaluate(() => window.simulator.messages))
})
