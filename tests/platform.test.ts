/*
 * Calls `window.platform` inside the page and compares the events that the mini-app records in
 * `window.diary` with the expected ones. Reading the diary also empties it, so an expectation
 * covers only what happened since the last read. `openStops` builds a stack of pages and discards
 * the events of doing so. Tests that depend on delays install a fake clock before the mini-app
 * opens and move it themselves; the phone fixture supplies the back key, swipes, scans and the
 * host's reaction to leaving.
 */
import type { Page } from '@playwright/test'
import { expect, test, type Phone } from './fixtures'

/** Tests the platform with the small mini-app in `tests/mini-app`. */

const push = (page: Page, name: string, more = {}) =>
  page.evaluate(parameters => window.platform.push('stop', parameters), { name, ...more })
/**
 * Covered pages stay in the document, so only the visible heading belongs to the page on top.
 */
const title = (page: Page) => page.locator('h2:visible')
/**
 * Removes the events while returning them; a second call right after the first gives an empty
 * list.
 */
const diary = (page: Page) => page.evaluate(() => window.diary.splice(0))

/** Opens the mini-app with these stops above its entry page, and clears the recorded events. */
async function openStops(open: (miniApp: string) => Promise<Page>, ...names: string[]): Promise<Page> {
  const page = await open('trial')
  await expect(page.getByText('打开站点')).toBeVisible()
  for (const name of names) {
    await push(page, name)
    // Waiting for the title keeps the pushes apart, so the stack has the order of the names.
    await expect(title(page)).toHaveText(name)
  }
  await diary(page)
  return page
}

test.describe('pages', () => {
  test('have a fixed order of lifecycle events', async ({ open }) => {
    const page = await openStops(open)
    await push(page, 'A')
    await expect(title(page)).toHaveText('A')
    expect(await diary(page)).toEqual(['home hide', 'A created', 'A load', 'A show', 'A ready'])

    await push(page, 'B')
    await expect(title(page)).toHaveText('B')
    expect(await diary(page)).toEqual(['A hide', 'B created', 'B load', 'B show', 'B ready'])

    await page.evaluate(() => window.platform.replace('stop', { name: 'C' }))
    await expect(title(page)).toHaveText('C')
    // Sorted, because the test doesn't fix whether the old page unloads before or after the new
    // one starts. A stays covered throughout and gets no event.
    expect((await diary(page)).sort()).toEqual(['B unload', 'C created', 'C load', 'C ready', 'C show'])

    await page.evaluate(() => window.platform.back())
    // A only shows again; it was kept, so it is neither created nor loaded a second time.
    expect(await diary(page)).toEqual(['C unload', 'A show'])

    await page.evaluate(() => window.platform.relaunch('stop', { name: 'D' }))
    await expect(title(page)).toHaveText('D')
    expect((await diary(page)).sort()).toEqual(['A unload', 'D created', 'D load', 'D ready', 'D show'])
  })

  test('keep their state while covered, even if a page is on the stack twice', async ({ open }) => {
    const page = await openStops(open, 'A')
    await page.getByLabel('备注').fill('三号车厢')
    await page.locator('main:visible').evaluate(body => (body.scrollTop = 700))
    // The first output in the document is that of A, the lower page, and it can be read even while
    // B covers it.
    const ticks = () => page.locator('output').first().textContent().then(Number)
    const before = await ticks()

    await push(page, 'B')
    await expect(title(page)).toHaveText('B')
    // Both pages are the same `stop` page, so the label matches twice; the last match is B's
    // field, which must not share A's text.
    await expect(page.getByLabel('备注').last()).toHaveValue('')
    // The counter of the covered page has to go on: covering a page doesn't pause it.
    await expect.poll(ticks).toBeGreaterThan(before + 3)
    await page.evaluate(() => window.platform.back())

    await expect(title(page)).toHaveText('A')
    await expect(page.getByLabel('备注')).toHaveValue('三号车厢')
    await expect.poll(() => page.locator('main:visible').evaluate(body => body.scrollTop)).toBe(700)
  })

  test('receive parameters unchanged, as a copy', async ({ open }) => {
    const page = await openStops(open)
    const parameters = { name: 'A', text: 'a&b=c%#?"\'', list: [{ id: 7, none: null }], number: 12, flag: false }
    await page.evaluate(parameters => {
      window.platform.push('stop', parameters)
      // Changed right after the push, so the page must have got its own copy to show 7. Only the
      // browser's object changes; the one in the test keeps 7 and serves as the expectation.
      parameters.list[0]!.id = 8
    }, parameters)
    expect(JSON.parse((await page.locator('p:visible').textContent())!)).toEqual(parameters)
  })

  test('can be opened by their address with a query', async ({ open }) => {
    // Values are decoded exactly once: `%2541` becomes `%41`, where a second pass would make it
    // `A`. The lone `%` in `100%` isn't a valid escape and must be kept instead of causing an
    // error.
    const page = await open('trial', { page: '/pages/stop?name=%E4%BA%91%E5%B7%9E&text=a%26b%2541&load=100%' })
    expect(JSON.parse((await page.locator('p:visible').textContent())!)).toEqual({ name: '云州', text: 'a&b%41', load: '100%' })
  })
})

test('a page that fails to render says so, can be left, and is created again by a retry', async ({ open }) => {
  const page = await openStops(open, 'A')
  await page.evaluate(() => (window.broken = true))
  await push(page, 'B')
  await expect(page.getByText('页面出错，无法显示')).toBeVisible()
  // The flag is still set, but A was rendered before and must come back intact.
  await page.getByRole('button', { name: '返回' }).click()
  await expect(title(page)).toHaveText('A')

  await push(page, 'C')
  await expect(page.getByText('页面出错，无法显示')).toBeVisible()
  await page.evaluate(() => (window.broken = false))
  // Drops the events of the failed attempt, so that the list below shows the retry alone going
  // through the whole sequence.
  await diary(page)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(title(page)).toHaveText('C')
  expect(await diary(page)).toEqual(['C created', 'C load', 'C show', 'C ready'])
})

test.describe('going back', () => {
  // Each entry becomes a test of its own. The swipe starts 5 pixels from the left edge and runs
  // 195 to the right with a drift of only 10 down.
  const ways: Record<string, (page: Page, phone: Phone) => Promise<unknown>> = {
    'the arrow of the bar': page => page.getByRole('button', { name: '返回' }).click(),
    "the phone's back key": (_, phone) => phone.back(),
    'a swipe from the edge': (_, phone) => phone.swipe({ x: 5, y: 400 }, { x: 200, y: 410 })
  }
  for (const [way, goBack] of Object.entries(ways)) {
    test(`by ${way} closes a popup first, then the page, and leaves from the entry page`, async ({ open, phone }) => {
      const page = await openStops(open, 'A')
      await page.getByText('打开弹层').click()
      await expect(page.getByRole('dialog')).toBeVisible()
      await goBack(page, phone)
      await expect(page.getByRole('dialog')).toBeHidden()
      // With a popup open, the page isn't even asked whether it may be left.
      expect(await diary(page)).toEqual([])

      await goBack(page, phone)
      await expect(page.getByText('打开站点')).toBeVisible()
      // The page is told where the request came from: `bar` for the arrow, `system` for both the
      // back key and the swipe.
      expect(await diary(page)).toEqual([`A asked by ${way.includes('arrow') ? 'bar' : 'system'}`, 'A unload', 'home show'])

      expect(await phone.left()).toBe(false)
      await goBack(page, phone)
      await expect.poll(phone.left).toBe(true)
    })
  }

  test('twice while the page is busy never leaves the mini-app', async ({ open, phone }) => {
    const page = await openStops(open, 'A', 'B', 'C')
    const session = await page.context().newCDPSession(page)
    // The history is read before the page is blocked. Both targets are counted from this one
    // position: from index 3, they are the entries 2 and 1.
    const { currentIndex, entries } = await session.send('Page.getNavigationHistory')
    // Blocks the page's thread for half a second and isn't awaited yet, so both steps back are
    // requested before the page's code can react to the first.
    const busy = page.evaluate(() => {
      for (const end = performance.now() + 500; performance.now() < end;);
    })
    for (const steps of [1, 2]) await session.send('Page.navigateToHistoryEntry', { entryId: entries[currentIndex - steps]!.id })
    await busy
    // Either one or two pages may have closed; what matters is that some page is shown and the
    // mini-app is still open.
    await expect(title(page)).not.toHaveText('C')
    await expect(title(page)).toBeVisible()
    expect(await phone.left()).toBe(false)
  })

  test('with a double tap on the arrow closes only one page', async ({ open }) => {
    const page = await openStops(open, 'A', 'B', 'C')
    await page.getByRole('button', { name: '返回' }).dblclick()
    await expect(title(page)).toHaveText('B')
    // A single question to C and nothing from B shows that the second tap was dropped, not merely
    // refused.
    expect(await diary(page)).toEqual(['C asked by bar', 'C unload', 'B show'])
  })

  test('can be refused by a guard', async ({ open }) => {
    const page = await openStops(open)
    await push(page, 'A', { guarded: true })
    await page.getByRole('button', { name: '返回' }).click()
    await page.goBack()
    await expect(title(page)).toHaveText('A')
    // The diary also holds the events of opening A, so only the presence of these two is checked.
    expect(await diary(page)).toEqual(expect.arrayContaining(['A asked by bar', 'A asked by system']))
    // `back()` from the page's own code isn't refused.
    await page.evaluate(() => window.platform.back())
    await expect(page.getByText('打开站点')).toBeVisible()
  })

  test('closes a guard\'s question, which can be asked again', async ({ open, phone }) => {
    const page = await openStops(open)
    await push(page, 'A', { asks: true })
    await expect(title(page)).toHaveText('A')
    await phone.back()
    await expect(page.getByText('放弃填写？')).toBeVisible()
    // The second step back answers the question, not the page: A stays open, and the third step
    // has to raise the question anew.
    await phone.back()
    await expect(page.getByText('放弃填写？')).toBeHidden()
    await phone.back()
    await page.getByRole('button', { name: '确定' }).click()
    await expect(page.getByText('打开站点')).toBeVisible()
  })

  test('by several pages doesn\'t show the ones between', async ({ open }) => {
    const page = await openStops(open, 'A', 'B', 'C')
    await page.evaluate(() => window.platform.back(2))
    await expect(title(page)).toHaveText('A')
    // Pages unload from the top down, and B gets no `show` on the way.
    expect(await diary(page)).toEqual(['C unload', 'B unload', 'A show'])
    // Only one page is left above the entry page. A count that is too large stops there instead of
    // leaving the mini-app.
    await page.evaluate(() => window.platform.back(9))
    await expect(page.getByText('打开站点')).toBeVisible()
  })

  test('after a success is skipped if the user has already left the page', async ({ page, open }) => {
    // Installed before the mini-app loads, so that its timers run on the fake clock.
    await page.clock.install()
    await openStops(open, 'A', 'B')
    await page.getByText('提交').last().click()
    await page.getByRole('button', { name: '返回' }).click()
    await expect(title(page)).toHaveText('A')
    // A toast stays when its page closes.
    await expect(page.getByText('提交成功')).toBeVisible()
    // Passes the moment at which B would have gone back by itself. If that were still pending, it
    // would close A, which the user never submitted.
    await page.clock.runFor(1500)
    await expect(title(page)).toHaveText('A')

    await page.getByText('提交').last().click()
    await page.clock.runFor(1100)
    await expect(page.getByText('打开站点')).toBeVisible()
  })

  test('from the entry page does nothing if the host fails to close the mini-app', async ({ open, phone }) => {
    const page = await openStops(open)
    // Affects just the next attempt, so the second click on the arrow gets through.
    await phone.failNextQuit()
    await page.getByRole('button', { name: '返回' }).click()
    await expect(page.getByText('退出应用失败 请双击系统返回键退出')).toBeVisible()
    expect(await phone.left()).toBe(false)
    await page.getByRole('button', { name: '返回' }).click()
    await expect.poll(phone.left).toBe(true)
  })
})

test.describe('feedback', () => {
  test('asks one question after the other, and only the confirming button confirms', async ({ open, messages }) => {
    const page = await openStops(open, 'A')
    // Not awaited here: the promises settle only through the clicks below, and waiting for them
    // now would block the test.
    const answers = page.evaluate(() => Promise.all(
      ['删除？', '提交？', '离开？'].map(content => window.platform.dialog({ title: '请确认', content }))
    ))
    await expect(page.getByText('删除？')).toBeVisible()
    await expect(page.getByText('提交？')).toBeHidden()
    // Going back answers the question on top with `dismiss`, distinct from the `cancel` of the
    // button, and leaves the page where it is.
    await page.goBack()
    await page.getByRole('button', { name: '取消' }).click()
    await expect(page.getByText('离开？')).toBeVisible()
    await page.getByRole('button', { name: '确定' }).click()
    expect(await answers).toEqual(['dismiss', 'cancel', 'confirm'])
    await expect(title(page)).toHaveText('A')
    expect(await messages()).toContainEqual({ kind: 'dialog', title: '请确认', text: '提交？' })
  })

  test('covers the page while loading, but no toast, no question and not the back arrow', async ({ open }) => {
    const page = await openStops(open, 'A')
    // Two calls to show are undone by one call to hide, so they aren't counted; the later text
    // replaces the earlier. The markup in the toast has to appear as plain text, and its long
    // duration keeps it there for the checks.
    await page.evaluate(() => {
      window.platform.showLoading()
      window.platform.showLoading('保存中')
      window.platform.toast('<b>已保存</b>', { duration: 60_000 })
    })
    await expect(page.getByText('保存中')).toBeVisible()
    // The click has to fail: the cover catches it, and Playwright gives up after half a second.
    await expect(page.getByText('打开弹层').click({ timeout: 500 })).rejects.toThrow()
    await page.evaluate(() => window.platform.hideLoading())
    await expect(page.getByText('保存中')).toBeHidden()
    await expect(page.getByText('<b>已保存</b>')).toBeVisible()

    await page.evaluate(() => {
      window.platform.showLoading('保存中')
      void window.platform.dialog({ content: '继续等待？' })
    })
    await page.getByRole('button', { name: '确定' }).click()
    // The loading cover is still up at this point, so this proves that the arrow works through it.
    await page.getByRole('button', { name: '返回' }).click()
    await expect(page.getByText('打开站点')).toBeVisible()
  })
})

test.describe('taps', () => {
  /** Shows controls in rows, records taps on them, and stops the clock: only `wait` moves it. */
  async function showControls(open: (miniApp: string) => Promise<Page>, page: Page, html: string) {
    await page.clock.install()
    await openStops(open)
    // Fixed rows of 50 pixels make positions predictable. The listener on the window notes the
    // clicks that get through; an ignored tap leaves no entry.
    await page.locator('main').evaluate((main, html) => {
      main.innerHTML = `<div id="place" style="display: grid; grid-auto-rows: 50px">${html}</div>`
      window.addEventListener('click', ({ target }) => window.diary.push((target as HTMLElement).id))
    }, html)
    // Jumps a minute ahead, clear of anything the opening left behind, and then stands still.
    await page.clock.pauseAt(Date.now() + 60_000)
    const wait = (ms: number) => page.clock.runFor(ms)
    // Measured once: taps go to fixed coordinates, like a finger that stays put while the content
    // below it changes.
    const box = (await page.locator('#place').boundingBox())!
    return {
      wait,
      /** Taps the row with this number, whatever is there. */
      tap: (row: number, ms = 0) => wait(ms).then(() => page.touchscreen.tap(box.x + 100, box.y + row * 50 + 25)),
      change: (change: (place: HTMLElement) => void) => page.locator('#place').evaluate(change)
    }
  }

  test('in the same place are ignored for half a second after the last one that counted, except on controls for quick taps', async ({ open, page }) => {
    const { tap } = await showControls(open, page, '<button id="back">返回</button><button id="other">重置</button><button id="plus" data-quick>+</button>')
    // Taps at 400, 800, 1200, 1600 and 2000 ms: the first counts, the second comes 400 ms later
    // and is ignored, the third is 800 ms after the first and counts. An ignored tap doesn't
    // restart the half second, or only one would be left.
    for (const _ of [1, 2, 3, 4, 5]) await tap(0, 400)
    expect(await diary(page)).toEqual(['back', 'back', 'back'])
    await tap(1, 100)
    for (const _ of [1, 2, 3]) await tap(2, 100)
    expect(await diary(page)).toEqual(['other', 'plus', 'plus', 'plus'])
  })

  test('on two small neighbours are two taps', async ({ open, page }) => {
    const { tap } = await showControls(open, page, '<div><button id="upper" data-dense style="display: block; height: 25px">1</button><button id="lower" data-dense style="height: 25px">2</button></div>')
    // Taps land 100 pixels from the left, so the buttons have to be wider than that.
    await page.locator('#place').evaluate(place => place.querySelectorAll('button').forEach(({ style }) => (style.width = '200px')))
    // Row -0.2 is 15 pixels from the top, on the upper button; row 0.2 is 35 pixels down, on the
    // lower one. Just 20 pixels apart, they still count as two places, while the repeated tap on
    // the lower one is ignored.
    await tap(-0.2, 1000)
    await tap(0.2, 100)
    await tap(0.2, 100)
    expect(await diary(page)).toEqual(['upper', 'lower'])
  })

  // These functions are run inside the page, so they can't use variables of the test.
  const arrivals: Record<string, (place: HTMLElement) => void> = {
    'a question': place => {
      // Takes the first row and pushes the existing button down, so the question lies exactly
      // where the finger was.
      place.insertAdjacentHTML('afterbegin', '<button id="send">确定</button>')
      // The button removes itself once answered, which moves the one beneath back under the
      // finger. The click still reaches the listener on the window, as its path is fixed before
      // the first listener runs.
      place.querySelector('#send')!.addEventListener('click', ({ target }) => (target as Element).remove())
    },
    'a page that was covered': place => (place.inert = false)
  }
  for (const [what, arrive] of Object.entries(arrivals)) {
    test(`on ${what} count from a quarter of a second after it was painted`, async ({ open, page }) => {
      const { tap, change, wait } = await showControls(open, page, '<button id="one">签收</button>')
      if (what.includes('covered')) await change(place => (place.inert = true))
      // Lets the starting state grow old, so that only the arrival itself can cause taps to be
      // ignored.
      await wait(1000)
      await change(arrive)
      await tap(0)
      // A slow phone paints it only now.
      await page.clock.fastForward(600)
      // Counted from the late paint, the taps come after 20, 220 and 320 ms, and only the last is
      // beyond a quarter of a second. Counted from the change, the first of them would already
      // pass.
      await tap(0, 20)
      await tap(0, 200)
      expect(await diary(page)).toEqual([])
      await tap(0, 100)
      // Just the number is compared, since the id depends on the arrival: `send` for the question,
      // `one` for the uncovered page.
      expect(await diary(page)).toHaveLength(1)
    })
  }

  test('at three a second answer a question that has just appeared, and only once', async ({ open, page }) => {
    const { tap, change, wait } = await showControls(open, page, '<button id="one">签收</button>')
    await change(arrivals['a question']!)
    await wait(30)
    // The taps come 30, 363, 696 ms and so on after the question. The first is too early, the
    // second answers, and the third is only 333 ms behind that. Later ones may reach the button
    // beneath, so only `send` is counted.
    for (const _ of [1, 2, 3, 4, 5, 6, 7]) await tap(0).then(() => wait(333))
    expect((await diary(page)).filter(id => id === 'send')).toHaveLength(1)
  })

  test('that are ignored have no partial effect, and keys always work', async ({ open, page }) => {
    const { tap, change } = await showControls(open, page, '<button id="add">新增</button>')
    await tap(0)
    await change(place => (place.innerHTML = '<label>已阅读并同意以下全部条款 <input id="tick" type="checkbox"></label>'))
    // Only 200 ms after the first tap, so it must neither tick nor focus the box that has taken
    // the button's place.
    await tap(0, 200)
    await expect(page.locator('#tick')).not.toBeChecked()
    await expect(page.locator('#tick')).not.toBeFocused()
    // Now 600 ms have passed since the tap that counted, and 400 since the one that didn't.
    await tap(0, 400)
    await expect(page.locator('#tick')).toBeChecked()
    // The clock stands still, so the presses have no time between them. From ticked, three toggles
    // end unticked; a single dropped one would leave the box ticked.
    for (const _ of [1, 2, 3]) await page.keyboard.press('Space')
    await expect(page.locator('#tick')).not.toBeChecked()
  })
})

test.describe('scanning', () => {
  test('hides the page and shows it again', async ({ open, phone }) => {
    const page = await openStops(open, 'A')
    const code = page.evaluate(() => window.platform.scanCode())
    // Polling empties the diary each time, which works because a single event is awaited: an early
    // read finds nothing to lose.
    await expect.poll(() => diary(page)).toEqual(['A hide'])
    await phone.scan('CRH380A-2641')
    expect(await code).toBe('CRH380A-2641')
    expect(await diary(page)).toEqual(['A show'])
  })

  test('reads one code for each scan, in order, and reports a cancelled scan', async ({ open, phone }) => {
    const page = await openStops(open, 'A')
    const scan = () => page.evaluate(() => window.platform.scanCode().catch(() => 'cancelled'))
    // The results are lined up before any scan starts; null stands for a scan that the user
    // cancels.
    for (const text of ['一', '二', null]) await phone.scan(text)
    expect([await scan(), await scan(), await scan()]).toEqual(['一', '二', 'cancelled'])
    // Nothing is lined up any more, so the scanner stays open until going back closes it. That
    // rejects the scan but keeps page A.
    const closed = scan()
    await expect(page.getByRole('dialog', { name: '扫码' })).toBeVisible()
    await page.goBack()
    expect(await closed).toBe('cancelled')
    await expect(title(page)).toHaveText('A')
  })
})

test.describe('files', () => {
  test('are chosen without hiding the page', async ({ open }) => {
    const page = await openStops(open, 'A')
    // Listening starts before the files are requested, or the event could be missed.
    const chooser = page.waitForEvent('filechooser')
    // File objects can't be returned from the page to the test, so only their names are.
    const names = page.evaluate(async () => (await window.platform.pickFiles()).map(file => file.name))
    await (await chooser).setFiles({ name: '站台.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('1') })
    expect(await names).toEqual(['站台.jpg'])
    expect(await diary(page)).toEqual([])
  })

  test('are empty if the chooser is closed, even in a web view that doesn\'t report it', async ({ open, page }) => {
    await page.clock.install()
    await openStops(open, 'A')
    const chooser = page.waitForEvent('filechooser')
    const files = page.evaluate(() => window.platform.pickFiles())
    await chooser
    // The chooser is never answered, so the page hears nothing from it. A tap on the page and some
    // time are the only signs that the user is back, and the promise must then settle with an
    // empty list.
    await title(page).click()
    await page.clock.runFor(3000)
    expect(await files).toEqual([])
  })

  for (const place of ['in a worker', 'in the page if there is no worker']) {
    test(`smaller copies of a photo are upright, drawn ${place}`, async ({ open, page }) => {
      // Has to be registered before the mini-app opens, so that its code never sees a `Worker`.
      if (place !== 'in a worker') await page.addInitScript(() => Reflect.deleteProperty(window, 'Worker'))
      await open('trial')
      const sizes = await page.evaluate(async () => {
        const sheet = new OffscreenCanvas(800, 400)
        sheet.getContext('2d')
        const rotated = await sheet.convertToBlob({ type: 'image/jpeg' })
        // Exif data of a phone: rotate by 90°.
        const exifRotation = [0xff, 0xe1, 0, 34, 69, 120, 105, 102, 0, 0, 77, 77, 0, 42, 0, 0, 0, 8, 0, 1, 1, 18, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0]
        // The Exif segment goes right behind the two bytes that start a JPEG, ahead of everything
        // else.
        const photo = new File([rotated.slice(0, 2), new Uint8Array(exifRotation), rotated.slice(2)], 'photo.jpg', { type: 'image/jpeg' })
        return Promise.all([{ side: 100 }, { scale: 50 }].map(async size => {
          const { width, height } = await createImageBitmap(await window.platform.compress(photo, { ...size, quality: 80 }))
          return [width, height]
        }))
      })
      // Stored as 800 by 400, the photo is 400 by 800 when upright. A longest side of 100 gives 50
      // by 100, and 50 percent gives 200 by 400; without the rotation, width and height would be
      // swapped.
      expect(sizes).toEqual([[50, 100], [200, 400]])
    })
  }

  test('are uploaded separately, and one can be cancelled', async ({ open, backEnd }) => {
    const page = await openStops(open, 'A')
    // The delay keeps both uploads unfinished while the first is cancelled.
    await backEnd.reply({ path: '/upload', body: { url: 'x' }, delay: 300, times: 2 })
    const results = await page.evaluate(async () => {
      const transfers = ['a', 'b'].map(name => window.platform.startUpload({
        url: '/gateway/upload',
        file: new File([name], `${name}.jpg`),
        fields: { type: name },
        header: { Authorization: 'token', 'Content-Type': 'multipart/form-data' }
      }))
      transfers[0]!.abort()
      // Waits for both outcomes, since the cancelled upload rejects and would otherwise hide the
      // result of the other.
      return (await Promise.allSettled(transfers.map(transfer => transfer.done))).map(result => result.status === 'fulfilled' ? result.value : result.reason)
    })
    expect(results).toEqual([{ errMsg: 'uploadFile:fail abort' }, { statusCode: 200, data: '{"url":"x"}' }])
    // The back end could split the body into field and file although the caller's `Content-Type`
    // names no boundary. The file was made without a type, hence the generic one.
    expect(await backEnd.requests('/upload')).toContainEqual(expect.objectContaining({
      headers: expect.objectContaining({ authorization: 'token' }),
      body: { fields: { type: 'b' }, files: [{ field: 'file', name: 'b.jpg', type: 'application/octet-stream', size: 1 }] }
    }))
  })
})

test('a program that fails to load says so, and a tap loads it again', async ({ open, page }) => {
  // Fails only the first request for the program, so the tap on the message can succeed.
  await page.route(/assets\/index.*js/, route => route.abort(), { times: 1 })
  await open('trial')
  await page.getByText('点此重新加载').click()
  await expect(page.getByText('打开站点')).toBeVisible()
  await expect(page.getByText('点此重新加载')).toBeHidden()
})

test('a web view that is too old says so, even if it can\'t read the program', async ({ open, page }) => {
  await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'at'))
  // The replacement isn't valid JavaScript, so the message can't depend on the program being
  // parsed.
  await page.route(/assets\/index.*js/, route => route.fulfill({ contentType: 'text/javascript', body: '?' }))
  await open('trial')
  // A string has to match the whole text, so the offer to load again must not appear beside this
  // message.
  await expect(page.locator('body')).toHaveText('手机的网页组件太旧，请升级系统后再打开')
})
