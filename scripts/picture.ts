/*
 * Starts the simulator, opens it in Chromium, waits until the mini-app in its frame has settled,
 * and saves a picture in docs/.
 */
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { root } from '../build/paths'
import { currentBuild } from '../simulator/builds'
import { startSimulator } from '../simulator/server'
import { findChromium } from './chromium'

/** Takes the screenshot in README.md. */
const simulator = await startSimulator(0, currentBuild)
const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 1180, height: 840 }, locale: 'zh-CN', timezoneId: 'Asia/Shanghai' })
await page.goto(simulator.address)
// A first button in the main area shows that the mini-app inside the frame has rendered, which
// loading the outer page doesn't prove.
await page.frameLocator('iframe').getByRole('main').getByRole('button').first().waitFor()
// Wait until the animated figures have counted up.
await page.waitForTimeout(3000)

const devTools = await page.context().newCDPSession(page)
/**
 * The browser returns the picture as base64 text, so the write below decodes it.
 */
const { data } = await devTools.send('Page.captureScreenshot', { format: 'webp', quality: 70 })
writeFileSync(join(root, 'docs/start.webp'), data, 'base64')
await browser.close()
simulator.close()
process.exit()
