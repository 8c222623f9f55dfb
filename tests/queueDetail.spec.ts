/*
 * Checks the detail screen of a queued vehicle by preparing its records in `app.world`, opening
 * the screen by id and reading the lines it displays. The records are changed before the screen
 * opens, so its first load already meets them. Place 1093 has a safety check and a document, and
 * 1094 serves as the case without them.
 */
import { assign } from '../src/utils/fields'
import { button, expect, sign, tap, test } from './app'

/* A vehicle in the queue, as the site's staff see it. */

const path = 'reservationQueue/pages/queueDetail/index'

test('the staff read the details of a vehicle, its safety check with photos and videos, and its weights', async ({
  app,
}) => {
  const check = app.world.securityChecks.find(({ id }) => id === '2803')!
  check.evidence = { helmetVedioIds: ['gateVideo'] }
  // The photo's name holds a comma and an ampersand, which must not split or cut its address. The
  // second entry is null but keeps its position, hence the line for 检查项2 without a picture.
  check.custom = JSON.stringify([{ title: '罐体完好', PitureUrlLists: ['/file/stored/a,b&c.svg'] }, null])
  assign(
    app.world.queuePlaces.find(({ id }) => id === '1093')!,
    { tare: '0' },
  )
  await app.login('siteShipper')
  await app.open(path, { id: '1093' })
  for (const line of ['检查人：陈志远', '排队号码：A093', '排队状态：已装运', '发货数量：--', '车牌号：渝B3N582'])
    await expect(app.screen).toContainText(line)

  await app.screen.getByText('提货装运信息').tap()
  for (const line of ['毛重（吨）：46.1', '皮重（吨）：--', '备注：--']) await expect(app.screen).toContainText(line)
  // the preview always starts with the first page
  await app.screen.getByRole('button', { name: '查看照片' }).nth(1).tap()
  await expect(app.page.locator('.van-image-preview')).toContainText('1 / 2')
  await app.page.goBack()

  await app.screen.getByText('安全检查信息').tap()
  await expect(app.screen).toContainText('水箱状态：有水 未上传图片')
  await expect(app.screen).toContainText('检查项2 未上传图片')
  await tap(app, '安全帽：有，查看详情')
  await expect(app.screen.locator('video')).toHaveCount(1)
})

test('a document that waits for a signature is signed before it opens', async ({ app }) => {
  const place = app.world.queuePlaces.find(({ id }) => id === '1093')!
  place.toSign = ['site']
  await app.login('siteShipper')
  await app.open(path, { id: '1093' })
  await expect(app.screen).toContainText('您已发起一个电子提货单需要签署')
  await tap(app, '去签署')
  await sign(app)
  await expect(button(app, '去签署')).toHaveCount(0)
  await tap(app, '点击查看')
  await expect(app.screen).toContainText('查看文件')
  await expect(app.screen.frameLocator('iframe').getByText('渝B3N582')).toBeVisible()
})

test('a vehicle without a safety check shows no section for it, and a detail that did not load can be loaded again', async ({
  app,
}) => {
  app.expect('ERR_FAILED')
  await app.login('siteShipper')
  await app.page.route('**/queue/detail', route => route.abort())
  await app.open(path, { id: '1094' })
  await expect(button(app, '加载失败，点击重试')).toBeVisible()
  // The route aborts each detail request, so it has to go before the retry can succeed.
  await app.page.unrouteAll()
  await tap(app, '加载失败，点击重试')
  // This line proves that the detail has loaded. Only then do the two checks for absent parts mean
  // anything.
  await expect(app.screen).toContainText('检查人：--')
  await expect(app.screen).not.toContainText('安全检查信息')
  await expect(button(app, '点击查看')).toHaveCount(0)
})
