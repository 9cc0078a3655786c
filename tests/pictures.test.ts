/*
 * Works the picture, signature and document fields of the gallery as a user would, by their
 * accessible names. The gallery is opened anew before each test, and `field` narrows a search to
 * one labelled group, so equal button names in other groups don't clash. Results are read from the
 * tiles, the messages, the recorded uploads and the calls to the phone's plugins.
 */
import type { Page } from '@playwright/test'
import { chooseFiles, expect, photo, test, toast } from './fixtures'

/** Pictures on the component gallery. */

const field = (page: Page, name: string) => page.getByRole('group', { name })

test.beforeEach(async ({ open }) => void (await open('kit')))

test('a quick second tap on a delete button doesn\'t delete another picture', async ({ page }) => {
  const photos = field(page, '故障照片')
  const tiles = photos.getByRole('button', { name: /查看/ })
  // The locator is resolved anew for each action. After a deletion the next picture becomes the
  // first and its button takes over this name, which is how a second tap could hit it.
  const deleteButton = photos.getByRole('button', { name: '删除第1张' })
  await expect(tiles).toHaveCount(3)
  await deleteButton.dblclick()
  await expect(tiles).toHaveCount(2)
  await deleteButton.click()
  await expect(tiles).toHaveCount(1)
})

test('a picture field only accepts pictures', async ({ page, messages }) => {
  const photos = field(page, '故障照片')
  const tiles = photos.getByRole('button', { name: /查看/ })
  const pick = async (...files: ReturnType<typeof photo>[]) => {
    await chooseFiles(photos.getByRole('button', { name: /添加/ }), ...files)
  }
  // The first file has a picture's name but plain text as content, so only its bytes give it away.
  // The valid photo chosen with it must still be added: 3 tiles become 4.
  await pick({ ...photo('notes.png'), buffer: Buffer.from('no picture') }, photo())
  await expect.poll(messages).toContainEqual(toast('所选文件不是图片，未添加'))
  await expect(tiles).toHaveCount(4)
  await expect(photos.getByRole('status')).toHaveCount(1)
})

test('the large view opens with the tapped picture, and can save it on the phone', async ({ page, phone }) => {
  await field(page, '原媒体图片').getByRole('button', { name: '查看第3张' }).click()
  const viewer = page.getByRole('dialog', { name: '查看图片' })
  await expect(viewer).toContainText('3 / 3')
  await viewer.getByRole('button', { name: '保存图像' }).click()
  // The confirming button has the same name as the one just clicked, so it is looked up inside the
  // alert.
  await page.getByRole('alertdialog').getByRole('button', { name: '保存图像' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  expect(await phone.plugins()).toContainEqual({ name: 'files', method: 'save', values: [expect.stringMatching(/^\d+\.svg$/), expect.any(Number)] })
  // Earlier taps would count as a double tap on the thumbnail.
  await page.waitForTimeout(800)
  await viewer.getByRole('img', { name: '第3张' }).tap()
  await expect(viewer).toBeHidden()
})

test('an empty signature isn\'t stored, and a refused one can be signed again', async ({ page, backEnd }) => {
  const signature = field(page, '电子签名')
  await signature.getByRole('button', { name: '点击签名' }).click()
  const sheet = page.getByRole('dialog', { name: '电子签名' })
  const save = sheet.getByRole('button', { name: '保存' })
  await save.click()
  await expect(page.getByText('请先签字')).toBeVisible()

  await backEnd.reply({ path: '/minio/upload', body: { code: 500, msg: '磁盘已满' } })
  // A single tap draws a dot.
  await sheet.getByLabel('签名区').click()
  await save.click()
  await expect(page.getByText('上传失败： 磁盘已满')).toBeVisible()
  // The refused upload has cleared the paper, so saving again without drawing is treated like an
  // empty signature. Of three saves so far, only one reached the back end.
  await save.click()
  await expect(page.getByText('请先签字')).toBeVisible()
  expect(await backEnd.requests('/minio/upload')).toHaveLength(1)

  await sheet.getByLabel('签名区').click()
  await save.click()
  await expect(signature.getByRole('img', { name: '电子签名' })).toBeVisible()
  await expect(sheet).toBeHidden()
})

test('strokes keep their place when the phone is turned', async ({ page }) => {
  await field(page, '电子签名').getByRole('button', { name: '点击签名' }).click()
  await page.setViewportSize({ width: 812, height: 375 })
  const paper = page.getByLabel('签名区')
  // This check retries until the turned layout fits the screen; the measurement below is taken
  // only once.
  await expect(paper).toBeInViewport({ ratio: 1 })
  // The bitmap must have exactly one pixel per device pixel. At a pixel ratio of 2, a canvas 700
  // CSS pixels wide needs a width of 1400, or strokes would be drawn stretched.
  expect(await paper.evaluate((canvas: HTMLCanvasElement) => canvas.width / canvas.clientWidth / window.devicePixelRatio)).toBe(1)
})

test('two documents with the same name are both kept', async ({ page, backEnd }) => {
  const files = field(page, '附件')
  const document = { name: '方案.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') }
  await chooseFiles(files.getByRole('button', { name: '选择文件' }), document, document)
  await expect(files.getByRole('listitem')).toHaveText(['方案.pdf', '方案.pdf'])
  await expect(files.getByRole('status')).toHaveCount(0)
  // Each upload request is reduced to the name of its first file, so two names mean two separate
  // requests.
  const sent = (await backEnd.requests('/minio/upload')).map(({ body }) => (body as { files: { name: string }[] }).files[0]!.name)
  expect(sent).toEqual(['方案.pdf', '方案.pdf'])
})
