/*
 * Checks the simulated back end, phone, cashier and host page themselves, mostly from within the
 * browser through `page.evaluate`. Replies are prepared on the back end and requested with `get`,
 * which turns a broken connection into the text `no answer` instead of an error. The phone is
 * examined through `window.host`, the object by which a mini-app reaches it. The last tests use
 * the host page, first on a phone and then on a wide screen, where the phone is an iframe.
 */
import { expect, test } from './fixtures'

/** Tests what all other tests rely on. */

const get = (path: string) =>
  fetch(path).then(async reply => ({ status: reply.status, body: await reply.json() }), () => 'no answer')

test.describe('the back end', () => {
  test('gives the prepared answers in order, and then its own again', async ({ open, backEnd }) => {
    const page = await open('trial')
    const path = '/gateway/Norvelapp/usercenter/kelpie/getInfo?token=nobody'
    // The first reply serves two requests. The third request falls to the second reply, whose
    // method may be in lower case and whose query needn't match. The last reply is for POST, so
    // the fourth GET passes it by and gets the back end's own 401.
    await backEnd.reply(
      { path: '/getInfo', status: 502, body: { msg: '网关繁忙' }, times: 2 },
      { path: '/kelpie/getInfo?any', method: 'get', body: { returnCode: 200 } },
      { path: '/getInfo', method: 'POST', status: 500 }
    )
    expect(await page.evaluate(get, path)).toEqual({ status: 502, body: { msg: '网关繁忙' } })
    expect(await page.evaluate(get, path)).toEqual({ status: 502, body: { msg: '网关繁忙' } })
    expect(await page.evaluate(get, path)).toEqual({ status: 200, body: { returnCode: 200 } })
    expect(await page.evaluate(get, path)).toMatchObject({ status: 200, body: { returnCode: 401 } })
  })

  // Browsers may send a request again when a reused connection closes without an answer. That
  // would use up the prepared break and hide it from the test that asked for it.
  test('breaks a connection without an answer, and the browser doesn\'t repeat the request', async ({ open, backEnd }) => {
    const page = await open('trial')
    // Covers reused and new connections.
    for (const path of ['/test/a/list', '/gateway/b/list', '/gateway/c/list']) {
      await backEnd.reply({ path, drop: true })
      expect(await page.evaluate(get, path)).toBe('no answer')
    }
    // Three paths and three records: broken requests are recorded too, and none was sent twice.
    expect(await backEnd.requests('/list')).toHaveLength(3)
    expect(await page.evaluate(get, '/test/a/list')).toMatchObject({ status: 404 })
  })

  test('records requests in readable form', async ({ open, backEnd }) => {
    const page = await open('trial')
    await page.evaluate(async () => {
      const form = new FormData()
      form.append('type', '3')
      form.append('file', new File(['12345'], '站台.jpg', { type: 'image/jpeg' }))
      // `%26` is an encoded `&`, so the recorded query must hold `1&2` as one value instead of
      // being split there.
      await fetch('/gateway/Norvelapp/save?a=1%262', { method: 'POST', body: '{"id":7}', headers: { 'Content-Type': 'application/json' } })
      await fetch('/gateway2/save', { method: 'POST', body: new URLSearchParams({ name: '李&雷' }) })
      await fetch('/warehouse/test/save', { method: 'POST', body: form })
    })
    // Objects may hold more than is listed here, but the array must have exactly these three
    // requests in this order. A file is recorded by its description; the size 5 is the length of
    // `12345`.
    expect(await backEnd.requests('/save')).toMatchObject([
      { method: 'POST', path: '/gateway/Norvelapp/save', query: { a: '1&2' }, body: { id: 7 } },
      { path: '/gateway2/save', body: { name: '李&雷' } },
      { path: '/warehouse/test/save', body: { fields: { type: '3' }, files: [{ field: 'file', name: '站台.jpg', type: 'image/jpeg', size: 5 }] } }
    ])
  })
})

test('the simulator only answers its own pages', async ({ request }) => {
  const reply = { path: '/getInfo', status: 500 }
  // A browser sends a POST of plain text to another site without asking permission first, so the
  // server has to judge the `Origin` itself.
  const foreign = await request.post('/backend/replies', { headers: { 'Origin': 'https://elsewhere.example', 'Content-Type': 'text/plain' }, data: JSON.stringify(reply) })
  expect(foreign.status()).toBe(403)
  // A picture is requested by GET without an `Origin`, which leaves `Sec-Fetch-Site` to tell that
  // another site asks.
  const asPicture = await request.get('/warehouse/product/inspEquipInfo/update/cdh', { headers: { 'Sec-Fetch-Site': 'cross-site' } })
  expect(asPicture.status()).toBe(403)
  expect((await request.get('/samples', { headers: { Host: 'elsewhere.example' } })).status()).toBe(403)
  // The same address is answered under its own host name, so the refusal above was due to the
  // `Host` header.
  expect((await request.get('/samples')).status()).toBe(200)
})

test.describe('the phone', () => {
  test('keeps a new launch text over a reload, but only for this address', async ({ open }) => {
    const page = await open('trial', { launch: { environment: 'test' } })
    const launchText = () => page.evaluate(() => window.host?.launchText)
    expect(JSON.parse((await launchText())!)).toMatchObject({ environment: 'test' })
    // The text needn't be valid JSON and must come back unchanged. `void` keeps the assigned value
    // from being returned.
    await page.evaluate(() => void (window.simulator.launchText = 'not JSON'))
    await page.reload()
    expect(await launchText()).toBe('not JSON')
    // Opening the mini-app anew replaces the text that survived the reload.
    await open('trial', { launch: '' })
    expect(await launchText()).toBeUndefined()
    await open('trial', { launch: 'no record' })
    expect(await launchText()).toBe('no record')
  })

  test('adds the boarding record to the next launch text, until it is cleared or the train\'s day is over', async ({ open }) => {
    const page = await open('trial')
    // The text is passed as an argument because the function runs in the browser, where the
    // variables of the test don't exist.
    const save = (data: string) => page.evaluate(data => window.host!.plugin!('VipModule', 'saveTrainMasterBoarding', { data }), data)
    // Reads the launch text afresh each time, so a change of the record or the clock shows without
    // a reload.
    const board = async () => JSON.parse((await page.evaluate(() => window.host!.launchText))!).board
    await save('{"name":"孙丽娜"}')
    await page.reload()
    expect(await board()).toEqual({ name: '孙丽娜', userId: expect.any(Number) })
    // The record is kept apart from the launch text: it is added even to a text given explicitly.
    await open('trial', { launch: { environment: 'test' } })
    expect(await board()).toMatchObject({ name: '孙丽娜' })
    await save('')
    expect(await board()).toBeUndefined()

    // One minute before the end of the train's day the record still counts; at midnight it is
    // gone, although nobody has cleared it. The offset fixes the moment whatever the time zone of
    // the machine running the test.
    await page.clock.setFixedTime('2027-03-05T23:59:00+08:00')
    await save('{"name":"孙丽娜","transportTrainDate":"2027-03-05"}')
    expect(await board()).toMatchObject({ name: '孙丽娜' })
    await page.clock.setFixedTime('2027-03-06T00:00:00+08:00')
    expect(await board()).toBeUndefined()
  })
})

test('a payment covers the mini-app until it is paid, cancelled, or left open for later', async ({ open, page, phone }) => {
  await open('trial')
  await page.evaluate(() => {
    const heard: string[] = []
    // Kept on `window`, so that the later calls of `evaluate` reach the same list.
    Object.assign(window, { heard })
    document.addEventListener('visibilitychange', () => heard.push(document.visibilityState))
  })
  // The braces keep the promise from being returned; otherwise `evaluate` would wait for the end
  // of the payment, and the test could never press its buttons.
  const start = () => page.evaluate(() => {
    const { heard } = window as unknown as { heard: string[] }
    window.host!.pay!('wxpay', {}).then(() => heard.push('paid'), () => heard.push('given up'))
  })
  const heard = () => page.evaluate(() => (window as unknown as { heard: string[] }).heard.join())

  await start()
  // Read without polling: the mini-app must be hidden as soon as the payment has started.
  expect(await heard()).toBe('hidden')
  await page.getByRole('button', { name: '先返回小程序' }).click()
  expect(await heard()).toBe('hidden,visible')
  await page.getByRole('button', { name: '返回收银台' }).click()
  await page.getByRole('button', { name: '确认支付' }).click()
  // Going back to the mini-app and returning to the cashier adds a pair of events without settling
  // the payment. The result comes last, after the mini-app is visible again.
  await expect.poll(heard).toBe('hidden,visible,hidden,visible,paid')

  // Must be set before the payment starts, which then fails without a button being pressed.
  await phone.pay('failure')
  await start()
  await expect.poll(heard).toMatch(/paid,hidden,visible,given up$/)
  await expect(page.getByText('演示收银台')).toBeHidden()
})

test('on a phone, the host page opens a mini-app as a chosen user, and is shown again after leaving it', async ({ page, phone }) => {
  await page.goto('/')
  await page.getByRole('link', { name: '动车所作业' }).click()
  await page.getByRole('button', { name: '周敏' }).click()
  // Waits until the mini-app has drawn a page before its launch text is read.
  await page.locator('.page').first().waitFor()
  expect(JSON.parse((await page.evaluate(() => window.host!.launchText))!).token).toBe('depot-checker')
  await phone.back()
  await page.getByRole('link', { name: '全部小程序' }).click()
  await expect(page.getByRole('link', { name: '动车所作业' })).toBeVisible()
})

test.describe('the host page beside the phone', () => {
  // Overrides the phone settings for this group, as the host page is to be shown beside the phone
  // here.
  test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false })

  test('starts a mini-app as a chosen user, and shows when it has been left', async ({ page }) => {
    await page.goto('/')
    const phone = page.frameLocator('iframe')
    // Evaluated on an element inside the iframe, so `window` is that of the phone and not of the
    // host page.
    const token = () => phone.locator('body').evaluate(() => JSON.parse(window.host!.launchText!).token)
    const stop = page.locator('nav li a', { hasText: '动车所作业' })
    await stop.click()
    await expect(page.getByTitle(await stop.innerText())).toBeVisible()
    const first = await token()
    await page.locator('aside li').getByRole('button').last().click()
    // Polls because the phone needs time to start again as the other user.
    await expect.poll(token).not.toBe(first)

    // The back key is pressed once a page is there, so that there is something to leave.
    await phone.locator('.page').first().waitFor()
    await page.getByRole('button', { name: '返回键' }).click()
    await expect(page.getByText('已离开小程序，回到员工 App')).toBeVisible()
    // This button is inside the phone, while the message about leaving belongs to the host page
    // around it.
    await phone.getByRole('button', { name: '重新打开' }).click()
    await expect(page.getByText('已离开小程序，回到员工 App')).toBeHidden()
  })

  test('turns the phone with the mini-app, and back when its page closes', async ({ page }) => {
    await page.goto('/#transport-supervision')
    const phone = page.frameLocator('iframe')
    // Measures the iframe anew at each call. Upright it is narrower than 400 pixels, turned it is
    // wider than 700, so no measure can pass for both.
    const width = async () => (await page.locator('iframe').boundingBox())!.width
    await phone.getByRole('button', { name: '检查情况' }).click()
    await phone.getByRole('button', { name: '横屏' }).click()
    await expect.poll(width).toBeGreaterThan(700)
    await phone.getByRole('button', { name: '竖屏' }).click()
    await expect.poll(width).toBeLessThan(400)
    // Turned once more without turning back, so that the last check shows the closing page itself
    // restoring the upright phone.
    await phone.getByRole('button', { name: '横屏' }).click()
    await expect.poll(width).toBeGreaterThan(700)
    await page.getByRole('button', { name: '返回键' }).click()
    await expect.poll(width).toBeLessThan(400)
  })
})
