import { expect, field, type mobiles, pick, test } from './app'

/* What all rows of forms have in common. */

interface Again {
  form: string
  role: keyof typeof mobiles
  /** Each takes an entry by its name. The last one takes an entry that is chosen already. */
  choices: [label: string, name: string][]
  /** The row that depends on it. */
  kept: [label: string, name: string]
}

test.describe('choosing what is chosen already changes nothing', () => {
  for (const { form, role, choices, kept } of [
    {
      form: 'reservationQueue/pages/add_queue/index',
      role: 'siteShipper',
      choices: [
        ['发货点', '江北沥青码头'],
        ['选择船舶', '川江沥运2号'],
        ['发货点', '江北沥青码头'],
      ],
      kept: ['选择船舶', '川江沥运2号'],
    },
    {
      form: 'reservationQueue/pages/delivery_plan/add',
      role: 'shipper',
      choices: [
        ['发货单位', '江北沥青仓储有限公司'],
        ['发货仓库', '江北沥青码头'],
        ['选择船舶', '川江沥运5号'],
        ['发货仓库', '江北沥青码头'],
      ],
      kept: ['选择船舶', '川江沥运5号'],
    },
    {
      form: 'pageA/pages/rechargeApplication/addApplication',
      role: 'carrier',
      choices: [
        ['发卡单位', '长江燃油'],
        ['主卡编号', '9030480000117301'],
        ['发卡单位', '长江燃油'],
      ],
      kept: ['主卡编号', '9030480000117301'],
    },
    {
      form: 'platform/pages/purchaseOrder/add',
      role: 'platform',
      choices: [
        ['供应商', '川渝石油泸州销售有限公司'],
        ['付款方式', '移动支付'],
        ['供应商', '川渝石油泸州销售有限公司'],
      ],
      kept: ['付款方式', '移动支付'],
    },
  ] as Again[])
    test(`in ${form}`, async ({ app }) => {
      const row = (label: string) => pick(app, label).or(field(app, label))
      await app.login(role)
      await app.open(form)
      for (const [label, name] of choices) {
        await row(label).tap()
        await app.screen.getByRole('button', { name, exact: true }).last().tap()
        await app.settled()
      }
      const [label, name] = kept
      const isTyped = await field(app, label).count()
      await (isTyped ? expect(row(label)).toHaveValue(name) : expect(row(label)).toContainText(name))
    })
})
