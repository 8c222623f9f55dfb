import { answerOf, ask, type App, expect, pause, rows, takePoint, tap, test } from './app'

/* Refuellings, as the company registers and reviews them. */

const chooser = 'reservationQueue/pages/gas_station/index'

async function searchFor(app: App, text: string) {
  await app.screen.getByRole('searchbox').fill(text)
  await app.wait(500)
  await app.settled()
}

test.describe('the station chooser', () => {
  test('offers what the map knows around the phone, or around another point', async ({ app }) => {
    await ask(app, chooser, { type: 1 }, 'carrier')
    await expect(rows(app).first()).toContainText('金龙路加油站')
    await expect(rows(app).first()).toContainText('距离1330m')
    // a picture shows itself, and chooses nothing
    await tap(app, '查看人和加油站照片')
    await expect(app.page.getByRole('dialog')).toBeVisible()
    await app.page.goBack()
    await pause(app)
    await rows(app).first().locator('img').tap()
    await expect(rows(app).first()).toBeVisible()

    await searchFor(app, '加气站')
    await expect(rows(app)).toHaveCount(2)
    await tap(app, '重庆市渝北区龙溪街道金龙路139号')
    await takePoint(app, '武侯物流园')
    await expect(app.screen.getByText('附近没有加油站')).toBeVisible()
    await searchFor(app, '')
    await rows(app).filter({ hasText: '簇桥加油站' }).tap()
    expect(await answerOf(app)).toMatchObject({
      petrolStation: '簇桥加油站',
      stationAddress: '簇桥街道铁佛路77号',
      stationUrl: expect.stringContaining('default_gasImg'),
      stationBrandCode: '010100',
      stationType: 1,
      siId: '',
    })
  })

  test('offers the stations of the platform for its own way of refuelling', async ({ app }) => {
    await ask(app, chooser, { type: 3 }, 'driver')
    const station = rows(app).filter({ hasText: 'Dravik撬装' }).first()
    await expect(station).toContainText('6.98元/升')
    await station.tap()
    expect(await answerOf(app)).toMatchObject({
      siId: '1601',
      stationType: 2,
      stationBrandCode: '',
      distance: '9.55Km',
    })
  })

  test('asks again where the map service has failed', async ({ app }) => {
    for (const text of ['ERR_FAILED', 'CallFailed']) app.expect(text)
    await app.page.route('**/v3/geocode/regeo*', route => route.abort(), { times: 1 })
    await ask(app, chooser, { type: 2 }, 'carrier')
    await tap(app, '加载失败，点击重试')
    await expect(rows(app)).not.toHaveCount(0)
  })
})
