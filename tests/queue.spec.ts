import { Call } from '../backend/call'
import { queues as desk } from '../backend/operations/queues'
import { places } from '../backend/world/places'
import { type App, button, expect, field, photo, pick, says, tap, test } from './app'

/* A driver's place in the queue of a loading site, from the booking to the loaded vehicle. */

/** A driver with two vehicles, a waybill to queue for, and past places only. */
const driver = '13800000011'

/** The staff of the sites, at their own desk. */
const staff = ({ world, backend }: App) => {
  const user = world.people.find(({ mobile }) => mobile === '13800000002')!
  return new Call(world, '', user, (id, message) => backend.socket.send(id, message))
}
const placeOf = ({ world }: App, waybillId: string) => world.queuePlaces.find(place => place.waybillId === waybillId)!
const waybill = ({ world }: App, id: string) => world.waybills.find(waybill => waybill.id === id)!
const weighing = (id: string, rough = '') => ({
  ...{ id, tare: '15.4', rough, poundNum: 'BD77', sealNum: '', remark: '' },
  ...{ startPickTime: '', endPickTime: '', documentPictureIds: '' },
})

test('a driver queues for a waybill on the spot, and the ticket follows the site up to the departure', async ({
  app,
}) => {
  const { longitude, latitude } = places.store
  await app.page.context().setGeolocation({ longitude, latitude })
  await app.login(driver)
  await app.screen.locator('section').getByRole('button', { name: '我要排队' }).tap()
  await pick(app, '提货计划').tap()
  await tap(app, '选择运单')
  await expect(app.screen).toContainText('出库-SBS改性沥青')
  await expect(pick(app, '车牌号')).toContainText('川A8M527')
  // what the site asks of everybody has to be ticked
  await button(app, '排队取号').tap({ force: true })
  await says(app, '请勾选入场须知')
  await app.screen.getByRole('checkbox', { name: '我已阅读上述入场须知' }).tap()
  await tap(app, '排队取号')

  await expect(app.screen).toContainText('您的号码：A095')
  await expect(app.screen).toContainText('前方排队车辆1辆')
  const place = placeOf(app, '940')
  expect([place.status, waybill(app, '940').status]).toEqual([1, 3])

  const site = staff(app)
  desk.callVehicle!({ planId: '1004', source: '2' }, site)
  await expect(app.screen).toContainText('当前叫号A094')
  await expect(app.screen.getByRole('heading')).toHaveText('排队中')
  desk.callVehicle!({ planId: '1004', source: '2' }, site)
  await expect(app.screen).toContainText('请入场，出示二维码过磅装卸货')
  desk.qrMessage!({ id: place.id }, site)
  await expect(app.screen).toContainText('扫码成功')
  desk.sendYt!({ id: place.id, addressEntranceName: '2号月台' }, site)
  await expect(app.screen).toContainText('月台:2号月台')
  desk.picking!(weighing(place.id), site)
  await expect(app.screen.getByRole('heading')).toHaveText('装运中')
  desk.picked!(weighing(place.id, '46.2'), site)

  await expect(field(app, '净重')).toHaveValue('30.800')
  await photo(app, '点击上传', 'vehicle-license.jpg')
  await tap(app, '确定')
  await says(app, '提货成功')
  await app.wait(3000)
  await expect(app.screen).toContainText('本月数据')
  await expect(app.screen.locator('section').getByRole('button', { name: '我要排队' })).toBeVisible()
  expect([place.status, waybill(app, '940').status]).toEqual([3, 4])
})
