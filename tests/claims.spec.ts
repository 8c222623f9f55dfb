import { answerOf, ask, expect, rows, test } from './app'

/* Expense claims, from the costs of a trip until they are paid and written off. */

test('a trip of this or the last week is chosen for a claim or a record', async ({ app }) => {
  const [claimed, other] = ['908', '911'].map(id => app.world.waybills.find(waybill => waybill.id === id)!)
  const today = new Date()
  const day = (back: number) => new Date(+today - back * 86_400_000).toISOString().slice(0, 10)
  claimed.dispatcheTime = `${day(0)} 08:00:00`
  const lastWeek = day(((today.getUTCDay() + 6) % 7) + 2)
  other.dispatcheTime = `${lastWeek} 08:00:00`
  other.vehicleId = '601'

  await ask(app, 'pageA/pages/pressToReportList/index', { vehicleId: '601' }, 'carrier')
  await expect(rows(app).first()).toContainText(claimed.code)
  await expect(rows(app).first()).toContainText('渝A5J861')
  await app.screen.getByRole('tab', { name: '上周' }).tap()
  await expect(rows(app).filter({ hasText: claimed.code })).toHaveCount(0)
  await rows(app).filter({ hasText: other.code }).tap()
  expect(await answerOf(app)).toMatchObject({ id: '911', code: other.code, vehicleId: '601' })
})
