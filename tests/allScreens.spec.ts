import { readFileSync } from 'node:fs'
import { manners } from '../backend/manners'
import { type App, expect, mobiles, test } from './app'
import { cutTexts } from './cutTexts'

/* Every screen opens for every role and writes no error to the console. */

const waybill = { id: '904', code: 'YD1', status: 2, goodsName: '沥青', goodsUnitName: '吨', carrierId: '2001' }
const supply = { id: '701', status: 1, bidWay: 1, priceType: 2, goodsNum: 90 }
const message = { id: '1501', title: '消息', content: '内容', createTime: '2026-01-01 00:00:00' }
const urge = { ids: ['1908'], phone: '', consigneeAddress: '', carryCompanyName: '', orderCode: '', userConcat: '' }
const tyre = { id: '', vehicleId: '601', vehicleCode: '渝A5J861', axisPosition: '1723', axisPositionName: '二轴左内' }
const driverOil = { id: '3651', code: 'YP20260004', price: '1260.5', vehicleCode: '渝A5J861', driverName: '张建国' }
const refuel = {
  way: '2',
  payWay: '2',
  ticketWay: '3',
  stationType: '1',
  oilName: '0#柴油',
  petrolStation: '港城加油站',
  fuelQuantity: '120',
  unitPrice: '7.21',
  expectedPrice: '865.20',
  salePrice: '',
  price: '865.20',
  totalKil: '',
  totalConsumption: '',
  remark: '',
  receiptUrlList: [],
  apparatusUrlList: [],
}

/** What the screens that need it are opened with. */
const given: Record<string, object> = {
  'pages/tabbar/agreement/index': { type: 1 },
  'pages/companySettled/index': { companyType: '2' },
  'pageA/pages/notice/detail': { id: '1401' },
  'pageA/pages/logManager/index': { businessId: '904' },
  'pageA/pages/transport/schedulingDetails': { dispatchID: '904' },
  'pageA/pages/transport/takedeliverGoods': { dispatchDetail: waybill },
  'pageA/pages/transport/signinGoods': { dispatchDetail: waybill },
  'pageA/pages/transport/realVideo': { vehicleCode: '渝A5J861' },
  'pageA/pages/order/speedprogress/index': { dispatchItem: { ...waybill, id: '908' } },
  'pageA/pages/transport/schedulingCountEdit': { dispatchDetail: waybill },
  'pageA/pages/supplygoods/supplygoodsDetails': { goodsID: '701' },
  'pageA/pages/supplygoods/supplygoodsPrice': { goodsID: '701' },
  'pageA/pages/supplygoods/supplygoodsQuotePrice': { goodsInfo: supply },
  'pageA/pages/supplygoods/supplygoodsTransactionDetails': { quotationID: '701', quotationInfo: { id: '2101' } },
  'pageA/pages/order/orderDetail/index': { orderID: '801' },
  'pageA/pages/order/newscheduling/index': { id: '801', status: 3, vehicleNum: 4, goodsNum: 120 },
  'pageA/pages/oilCardManagement/slave_card': { id: '3601', parentCardNum: '1000113200018801', unitId: '1501' },
  'pageA/pages/oilCardManagement/detail': { id: '3602' },
  'pageA/pages/oilCardManagement/newOilCard': { id: '3602', type: 'update' },
  'pageA/pages/oilCardManagement/operatingCard': { id: '3602', type: 1 },
  'pageA/pages/examine/detail': { id: '5501', busType: 12 },
  'pageA/pages/maintenanceManagement/settlement': { id: '6603', type: '2' },
  'pageA/pages/payment/index': { id: '1306' },
  'pageA/pages/reportDetail/index': { params: { id: '1311' } },
  'pageA/pages/rechargeApplication/addApplication': { id: '3405', type: 'update' },
  'pageA/pages/rechargeApplication/detail': { id: '3401' },
  'pageA/pages/rechargeApplication/recharge': { id: '3403' },
  'pageA/pages/vehicle/vehicleDetails': { vehicleID: '601' },
  'pageA/pages/vehicle/trailerDetail': { vehicleID: '671' },
  'pageA/pages/vehicle/vehicleDispatchSearch': { id: '803', status: 1, vehicleNum: 4, goodsNum: 120 },
  'pageA/pages/refuelingRegistration/index': { id: '3702', type: 'update' },
  'pageA/pages/vehicleTeam/vehicleTeamDetails/index': { teamID: '652' },
  'pageA/pages/driver/driverDetails': { driverID: '4101' },
  'reservationQueue/pages/examine/index': { driverInfo: { id: '4101', certificationState: 3 } },
  'reservationQueue/pages/add_address/index': { id: '502' },
  'reservationQueue/pages/add_ship/index': { vehicleID: '2703' },
  'reservationQueue/pages/lift_a_banDetail/index': { id: '1601' },
  'reservationQueue/pages/black_record/index': { carId: '607' },
  'reservationQueue/pages/set_up_vehicle/index': { id: '1601' },
  'reservationQueue/pages/security_check/index': { securityCheckId: '2801' },
  'reservationQueue/pages/tireManagement/detail': { id: '6605' },
  'reservationQueue/pages/tireManagement/projectDetail': {
    items: [{ axisPositionName: '一轴左', newAxisCode: 'SC1' }],
  },
  'reservationQueue/pages/tireManagement/replacementRegistration': { id: '6603' },
  'reservationQueue/pages/driver_tireManagement/add': { records: tyre },
  'reservationQueue/pages/uploadImage/index': { imgList: ['/static/me_photo.png'] },
  'reservationQueue/pages/choiceDriver/index': { teamId: '651' },
  'pages/public/publicChoose/index': { type: 'membership' },
  'reservationQueue/pages/loadingCar/index': { id: '1092' },
  'reservationQueue/pages/pick_upShipment/index': { id: '1092' },
  'reservationQueue/pages/orderSplit/index': { id: '803' },
  'reservationQueue/pages/orderSubcontract/index': { id: '803' },
  'reservationQueue/pages/certificate_information/index': { id: '渝A5J861', type: 1 },
  'reservationQueue/pages/succeeded/index': { id: '502' },
  'reservationQueue/pages/myCompany/myCompanyDetail': { id: '2293' },
  'reservationQueue/pages/delivery_plan/add': { id: '1201' },
  'reservationQueue/pages/queueDetail/index': { id: '1093' },
  'reservationQueue/pages/refuelingDetails/index': { id: '3701' },
  'reservationQueue/pages/driver_refuelingRegistration/second': { refuel, card: { cardNum: '1000', unitName: '' } },
  'reservationQueue/pages/receipt_management/detail': { id: '1924' },
  'reservationQueue/pages/recovery_registration/index': { ids: '1908' },
  'reservationQueue/pages/mailing_registration/index': { ids: '1917' },
  'reservationQueue/pages/expediting_receipt/index': { urgeForm: urge },
  'reservationQueue/pages/express_tracking/index': { id: '1920' },
  'reservationQueue/pages/appointment_schedule/index': { id: '1206' },
  'reservationQueue/pages/change_history/index': { detail: { id: '1208', type: 1, isChange: 1, status: 1 } },
  'reservationQueue/pages/Vehicle_position/index': { id: '601', name: '张建国', vehicleCode: '渝A5J861' },
  'reservationQueue/pages/planned_route/index': { dispatchId: '906', dispatchDetail: waybill },
  'reservationQueue/pages/navigation_car_detail/index': { steps: [{ instruction: '沿高速行驶' }] },
  'reservationQueue/pages/launchSign/index': { planId: '1206', type: 1 },
  'reservationQueue/pages/launchSign/pdf': { page: 'normal.html', id: '942' },
  'reservationQueue/pages/OpenMiniProgram/index': { bizToken: '1', redirectUrl: '/h5/sign/index.html?id=1' },
  'reservationQueue/pages/pdfPreview/index': { urlSrc: '/upload/bill/order/801.pdf' },
  'reservationQueue/pages/myCard/index': { type: 4, detail: driverOil },
  'reservationQueue/pages/rechargeOilAccount/index': { type: 1, detail: driverOil },
  'pageA/pages/maintenanceManagement/IncomingMaintenance': { details: { classify: 1 } },
  'reservationQueue/pages/driver_tireManagement/detail': { item: { id: '6801', brand: '渝驰' } },
  'safetyManagement/pages/dailyInspection/add': { id: '8200' },
  'safetyManagement/pages/dailyInspection/detail': { checkId: '8200' },
  'reservationQueue/pages/notice_detail/index': { detail: message },
  'platform/pages/purchaseOrder/detail': { id: '6205' },
  'platform/pages/purchaseOrder/add': { id: '6202' },
  'platform/pages/purchaseReceipt/detail': { id: '6301' },
  'platform/pages/purchaseReceipt/add': { id: '6302' },
  'platform/pages/pressToReportList/index': { purchaseOrderId: '6205' },
  'platform/pages/skidMounted/add': { id: '3703' },
  'platform/pages/skidMounted/detail': { id: '3707' },
  'platform/pages/priceApplication/add': { id: '5311' },
  'platform/pages/priceApplication/detail': { id: '5311' },
  'safetyManagement/pages/hazardInvestigation/detail': { id: '8500' },
  'safetyManagement/pages/hazardInvestigation/add': { id: '8500', type: 'update' },
  'safetyManagement/pages/hazardInvestigation/rectification': { id: '8504' },
  'safetyManagement/pages/hazardInvestigation/acceptanceRegistration': { id: '8503' },
  'safetyManagement/pages/gpsMonitoring/detail': { id: '8402' },
  'safetyManagement/pages/gpsMonitoring/add': { id: '8401', type: 'update' },
  'safetyManagement/pages/gpsMonitoring/deal': { id: '8401' },
  'safetyManagement/pages/examination/first': { id: '7001' },
  'safetyManagement/pages/examination/answer': { id: '7001' },
  'safetyManagement/pages/examination/detail': { id: '7101' },
  'safetyManagement/pages/rewardsPunishment/detail': { id: '6801' },
  'safetyManagement/pages/safetyNotification/detail': { id: '8604' },
  'safetyManagement/pages/securityDynamics/detail': { id: '8709' },
  'safetyManagement/pages/managementSystem/detail': { id: '2513' },
  'safetyManagement/pages/fileConfirmation/detail': { id: '8902', status: 0, type: 3 },
}

const listed = readFileSync('src/routeTable.ts', 'utf8').matchAll(/^ {2}'((\w+)\/[\w/]+)'/gm)
/** Closes by itself without anything to show; its own tests open it. */
const leaves = 'reservationQueue/pages/line_up/index'
const folders: Record<string, Set<string>> = {}
for (const [, path, folder] of listed) if (path !== leaves) (folders[folder] ??= new Set()).add(path)
/** The number of screens opened over each other: a browser keeps fifty steps of history. */
const most = 30

/** Opens screens over each other, then checks and closes them one by one. */
async function openEach(
  app: App,
  screens: Set<string>,
  given: Record<string, object>,
  look: (path: string) => Promise<void>,
  letters = 100,
) {
  test.setTimeout(10_000 + screens.size * 1000)
  for (let left = [...screens]; left.length; left = left.slice(0, -most)) {
    const open = left.slice(-most)
    await app.openAll(open.map(path => [path, given[path]]))
    await app.page.addStyleTag({ content: `body { text-size-adjust: ${letters}% !important }` })
    for (const path of open.reverse()) {
      await expect(app.screen.locator('main > *').first(), path).toBeAttached()
      await app.settled()
      await look(path)
      await app.close()
    }
  }
}

/** What a screen may say about a record that is missing or not for this role. */
const honest = ['数据不存在或已被删除', '客户信息已不存在!', '暂无权限']

for (const [folder, screens] of Object.entries(folders))
  for (const role of Object.keys(mobiles) as (keyof typeof mobiles)[])
    for (const manner of manners)
      test(`all screens of ${folder} open for a ${role}, with replies in the manner "${manner}"`, async ({ app }) => {
        app.world.manner = manner
        await app.login(role)
        const fine = manner === 'nothing' ? [...honest, '服务器繁忙，请稍后再试'] : honest
        await openEach(app, screens, given, async path => {
          const told = await app.page.getByRole('alert').allTextContents()
          expect([path, ...told.filter(text => !fine.includes(text))]).toEqual([path])
          expect(await app.screen.innerText(), path).not.toMatch(/undefined|null|NaN|Invalid|\[object/)
        })
      })

for (const [folder, screens] of Object.entries(folders))
  test(`no screen of ${folder} is blank when it opens without its parameters`, async ({ app }) => {
    app.expect('TypeError')
    app.expect('404')
    await app.login('carrier')
    await openEach(app, screens, {}, async path => {
      await expect(app.screen, path).toHaveText(/./)
    })
  })

/** The role that sees most of each folder. */
const readers = { pages: 'siteShipper', pageA: 'carrier', reservationQueue: 'carrier', platform: 'platform' } as const

for (const [folder, screens] of Object.entries(folders))
  for (const letters of [100, 130])
    test(`a small phone with letters at ${letters} % cuts no text in ${folder}`, async ({ app }) => {
      await app.page.setViewportSize({ width: 320, height: 640 })
      await app.login(readers[folder as keyof typeof readers] ?? 'carrier')
      const faults: string[] = []
      const look = async (path: string) => {
        faults.push(...(await app.page.evaluate(cutTexts)).map(fault => `${path}: ${fault}`))
      }
      await openEach(app, screens, given, look, letters)
      expect(faults).toEqual([])
    })
