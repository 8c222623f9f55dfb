import { readFileSync } from 'node:fs'
import { expect, mobiles, test } from './app'

/* Every screen that is built opens for every role, and says nothing in the console. */

const waybill = { id: '904', code: 'YD1', status: 2, goodsName: '沥青', goodsUnitName: '吨', carrierId: '2001' }
const message = { id: '1501', title: '消息', content: '内容', createTime: '2026-01-01 00:00:00' }

/** What a screen is given, where it can't open without. */
const given: Record<string, object> = {
  'pages/tabbar/agreement/index': { type: 1 },
  'pages/companySettled/index': { companyType: '2' },
  'pageA/pages/notice/detail': { id: '1401' },
  'pageA/pages/logManager/index': { businessId: '904' },
  'pageA/pages/transport/schedulingDetails': { dispatchID: '904' },
  'pageA/pages/transport/takedeliverGoods': { dispatchDetail: waybill },
  'pageA/pages/transport/signinGoods': { dispatchDetail: waybill },
  'reservationQueue/pages/notice_detail/index': { detail: message },
}

const screens = [...readFileSync('src/screens.ts', 'utf8').matchAll(/^ {2}'(\w+\/[\w/]+)'/gm)].map(([, path]) => path)
const notFound = '数据不存在或已被删除'

for (const role of Object.keys(mobiles) as (keyof typeof mobiles)[]) {
  test(`all screens open for a ${role}`, async ({ app }) => {
    await app.login(role)
    for (const path of screens) {
      await app.open(path, given[path])
      await expect(app.screen.locator('main > *').first(), path).toBeAttached()
      await app.settled()
      const told = await app.page.getByRole('alert').allTextContents()
      expect(
        told.filter(text => text !== notFound && text !== '暂无权限'),
        path,
      ).toEqual([])
    }
  })
}
