/*
 * Describes the back-end's operations for fuel cards, repairs, tyres, refuelling and the
 * platform's income, purchases and price adjustments. Each entry is a small record built by `form`
 * or `json`; the type arguments exist only for the compiler, which takes from them the fields a
 * call has to bring and the answer it gets. Fuel cards and the platform's orders use form bodies,
 * repair records and tyre changes use JSON, but neighbours can differ: `queryUnitInMaintenance` is
 * a form among JSON entries, and `refuelFeelDetail` is JSON among forms. Check the helper of the
 * entry itself before copying it for a new one.
 */
import type { SentDecision } from '@/records/approval'
import type { Contact } from '@/records/company/company'
import type { CardMoney, FuelCard, FuelCardForm, FuelCardQuery, FuelCardTransaction } from '@/records/money/fuelCard'
import type { IncomeForm, IncomeOrder, IncomeQuery } from '@/records/money/incomeOrder'
import type { CompanyPrice, StationPrice } from '@/records/money/oilPrice'
import type { AdjustmentForm, AdjustmentQuery, PriceAdjustment } from '@/records/money/priceAdjustment'
import type { PickRecord, PlatformUnit, PurchaseForm, PurchaseOrder, PurchaseQuery } from '@/records/money/purchase'
import type { QzPot, QzRefuel, QzRefuelQuery, ServedRefuel, ShownRefuel } from '@/records/money/qzRefuel'
import type { Recharge, RechargeApply, RechargeApplyForm, RechargeApplyQuery } from '@/records/money/rechargeApply'
import type { BrandStation, Refuel, RefuelForm, RefuelQuery, RefuelRow, StationQuery } from '@/records/money/refuel'
import type { Named, Value } from '@/records/record'
import type {
  MaintenanceForm,
  MaintenanceProjectLine,
  MaintenanceQuery,
  MaintenanceRecord,
  MaintenanceRow,
  PartStockRow,
  UnitForm,
  UnitProject,
} from '@/records/repairs/maintenance'
import type { JobDecision, MaintenanceUnit, SettlementForm, SparePartStock } from '@/records/repairs/shopJob'
import type { AxlePosition, FirstTyre, TyreItem } from '@/records/repairs/tyre'
import type {
  TyreChangeForm,
  TyreChangeQuery,
  TyreChangeRecord,
  TyreChangeRow,
  TyreSettlement,
} from '@/records/repairs/tyreChange'
import type { SentReview } from '@/records/review'
import { form, json, type Nothing } from './operation'

/**
 * The helper decides how fields arrive. `deleteRechargeApply` is a form, so its `ids` array is
 * typed as one text on arrival, while `deleteMaintenance` is JSON and keeps the array.
 * `lossFuelCard`, `cancelLossFuelCard` and `stopFuelCard` want `ids` as one string from the caller
 * already. Some paths stand here twice: `cancelAdjustmentApply` demands `status: 1` where
 * `oilApplyCancel` sends only the id, and `dealAdjustmentApply` and `oilApplyDeal` are alike, so a
 * changed path has to be changed in both. `partStockList` isn't a list entry: its rows sit in
 * `content.arrPartStockQryInfo`, and each step to them can be `undefined`.
 */
export const maintenance = {
  addFuelCard: form<FuelCardForm>('/maintenance/fuel/card/add'),
  allocationFuelCard: form<CardMoney>('/maintenance/fuel/card/allocation'),
  rechargeCardApply: form<{ id: string }>('/maintenance/fuel/card/apply/recharge'),
  cancelLossFuelCard: form<{ ids: string }>('/maintenance/fuel/card/cancelLoss'),
  deleteFuelCard: form<{ id: string }>('/maintenance/fuel/card/delete'),
  fuelcardDetail: form<{ id: string }, FuelCard>('/maintenance/fuel/card/detail'),
  fuelCardList: form.list<{ type: 1 | 2; unitId?: string; vehicleCode?: string }, FuelCard>(
    '/maintenance/fuel/card/list',
  ),
  lossFuelCard: form<{ ids: string }>('/maintenance/fuel/card/loss'),
  myFuelCard: form.list<{ brandCode?: string }, FuelCard>('/maintenance/fuel/card/myList'),
  allFuelcardList: form.page<FuelCardQuery, FuelCard>('/maintenance/fuel/card/page'),
  rechargeFuelCard: form<CardMoney>('/maintenance/fuel/card/recharge'),
  backRechargeApply: form<{ id: string }>('/maintenance/fuel/card/recharge/apply/back'),
  cancelRechargeApply: form<{ id: string; content: string }>('/maintenance/fuel/card/recharge/apply/cancel'),
  dealRechargeApply: form<SentDecision>('/maintenance/fuel/card/recharge/apply/deal'),
  deleteRechargeApply: form<{ ids: string[] }>('/maintenance/fuel/card/recharge/apply/delete'),
  detailRechargeApply: form<{ id: string }, RechargeApply>('/maintenance/fuel/card/recharge/apply/detail'),
  rechargeApplyPage: form.page<RechargeApplyQuery, RechargeApply>('/maintenance/fuel/card/recharge/apply/page'),
  applyRecharge: form<Recharge>('/maintenance/fuel/card/recharge/apply/recharge'),
  submitRechargeApply: form<RechargeApplyForm>('/maintenance/fuel/card/recharge/apply/submit'),
  updateRechargeApply: form<RechargeApplyForm>('/maintenance/fuel/card/recharge/apply/update'),
  stopFuelCard: form<{ ids: string }>('/maintenance/fuel/card/stop'),
  transactionFuelCardPage: form.page<{ fuelCardId: string; time: string }, FuelCardTransaction>(
    '/maintenance/fuel/card/transaction/app/page',
  ),
  turnFuelCard: form<CardMoney>('/maintenance/fuel/card/turn'),
  updateFuelCard: form<FuelCardForm>('/maintenance/fuel/card/update'),
  issuingUnitList: form.list<Nothing, Named>('/maintenance/issuing/unit/list'),
  /** What a unit offers: 1 repairs, 2 services. */
  maintenanceProjectPage: json.list<{ projectType: 1 | 2; unitId: string }, UnitProject>(
    '/maintenance/maintenance/project/findUnitProject',
  ),
  insertMaintenance: json<MaintenanceForm>('/maintenance/maintenance/record/add'),
  cancelMaintenance: json<{ id: string }>('/maintenance/maintenance/record/back'),
  cancelDealMaintenance: json<{ id: string }>('/maintenance/maintenance/record/cancel'),
  cancelSettleMaintenance: json<{ id: string }>('/maintenance/maintenance/record/cancelSettle'),
  dealMaintenance: json<JobDecision>('/maintenance/maintenance/record/deal'),
  deleteMaintenance: json<{ ids: string[] }>('/maintenance/maintenance/record/delete'),
  maintenanceDetail: json<{ id: string }, MaintenanceRecord>('/maintenance/maintenance/record/detail'),
  maintenancePage: json.page<MaintenanceQuery, MaintenanceRow>('/maintenance/maintenance/record/page'),
  settleMaintenance: json<SettlementForm<MaintenanceProjectLine>>('/maintenance/maintenance/record/settle'),
  updateMaintenance: json<MaintenanceForm>('/maintenance/maintenance/record/update'),
  insertUnitInMaintenance: json<UnitForm>('/maintenance/maintenance/unit/insert'),
  queryUnitInMaintenance: form.page<Nothing, MaintenanceUnit>('/maintenance/maintenance/unit/queryByPage'),
  partStockList: json<
    { body: { type: 1 }; loginUser: { companyId?: string } },
    { content?: { arrPartStockQryInfo?: PartStockRow[] } }
  >('/maintenance/parts/stock/list'),
  maintenancePartsPage: json.list<{ name: string }, SparePartStock>('/maintenance/parts/stock/useList'),
  addIncomeOrder: form<Omit<IncomeForm, 'id'>>('/maintenance/platform/income/order/add'),
  auditIncomeOrder: form<SentReview>('/maintenance/platform/income/order/audit'),
  cancelIncomeOrder: form('/maintenance/platform/income/order/cancel'),
  deleteBatchIncomeOrder: form<{ ids: string[] }>('/maintenance/platform/income/order/deleteBatch'),
  incomeOrderDetail: form<{ id: string }, IncomeOrder>('/maintenance/platform/income/order/detail'),
  incomeOrderPage: form.page<IncomeQuery, IncomeOrder>('/maintenance/platform/income/order/page'),
  updateIncomeOrder: form<IncomeForm>('/maintenance/platform/income/order/update'),
  /** The national standard price of a fuel at a station. */
  findEffectiveData: form<{ goodsId: string; qzStationId: string }, { maxRetailPrice?: Value }>(
    '/maintenance/platform/international/oilPrice/findEffectiveData',
  ),
  platformMaintenanceUnit: form.list<{ status: 2; unitType: '油品供应商' }, PlatformUnit>(
    '/maintenance/platform/maintenance/unit/list',
  ),
  addAdjustmentApply: form<AdjustmentForm>('/maintenance/platform/oil/adjustment/apply/add'),
  backAdjustmentApply: form<{ id: string }>('/maintenance/platform/oil/adjustment/apply/back'),
  cancelAdjustmentApply: form<{ id: string; status: 1 }>('/maintenance/platform/oil/adjustment/apply/cancel'),
  oilApplyCancel: form<{ id: string }>('/maintenance/platform/oil/adjustment/apply/cancel'),
  dealAdjustmentApply: form<SentDecision>('/maintenance/platform/oil/adjustment/apply/deal'),
  oilApplyDeal: form<SentDecision>('/maintenance/platform/oil/adjustment/apply/deal'),
  deleteBatchAdjustmentApply: form<{ ids: string[] }>('/maintenance/platform/oil/adjustment/apply/deleteBatch'),
  adjustmentApplyDetail: form<{ id: string }, PriceAdjustment>('/maintenance/platform/oil/adjustment/apply/detail'),
  launchAdjustmentApply: form<{ id: string }>('/maintenance/platform/oil/adjustment/apply/launch'),
  adjustmentApplyPage: form.page<AdjustmentQuery, PriceAdjustment>('/maintenance/platform/oil/adjustment/apply/page'),
  pageCompanyPrice: form.page<{ companyName: string }, CompanyPrice>(
    '/maintenance/platform/oil/adjustment/apply/pageCompanyPrice',
  ),
  pageStationPrice: form.page<{ stationId: string }, StationPrice>(
    '/maintenance/platform/oil/adjustment/apply/pageStationPrice',
  ),
  updateAdjustmentApply: form<AdjustmentForm & { id: string }>('/maintenance/platform/oil/adjustment/apply/update'),
  addPurchaseOrder: form<Omit<PurchaseForm, 'id'>>('/maintenance/platform/purchase/order/add'),
  auditPurchaseOrder: form<SentReview>('/maintenance/platform/purchase/order/audit'),
  bingingOrder: form<{ id: string; orderCode: string }>('/maintenance/platform/purchase/order/bingingOrder'),
  cancelPurchaseOrder: form<{ ids: string[] }>('/maintenance/platform/purchase/order/cancel'),
  deleteBatchPurchaseOrder: form<{ ids: string[] }>('/maintenance/platform/purchase/order/deleteBatch'),
  purchaseOrderDetail: form<{ id: string }, PurchaseOrder>('/maintenance/platform/purchase/order/detail'),
  /** The pick-ups of an order that have no receipt yet. */
  getPickRecord: form.list<{ purchaseOrderId: string }, PickRecord>(
    '/maintenance/platform/purchase/order/getPickRecord',
  ),
  /** With `selectIncome`, only orders that can be received. */
  purchaseOrderPage: form.page<PurchaseQuery | { supplier: string; selectIncome: true }, PurchaseOrder>(
    '/maintenance/platform/purchase/order/page',
  ),
  updatePurchaseOrder: form<PurchaseForm>('/maintenance/platform/purchase/order/update'),
  auditQzRefuel: form<SentReview>('/maintenance/platform/qzRefuel/audit'),
  deleteBatchQzRefuel: form<{ ids: string[] }>('/maintenance/platform/qzRefuel/deleteBatch'),
  qzRefuelDetail: form<{ id: string }, QzRefuel>('/maintenance/platform/qzRefuel/detail'),
  qzRefuelPage: form.page<QzRefuelQuery, QzRefuel>('/maintenance/platform/qzRefuel/page'),
  /** Reads a refuelling that is about to be served. Refused once it has been served. */
  qzQrRefuel: form<{ id: string }, ShownRefuel>('/maintenance/platform/qzRefuel/qzQr'),
  qzRefuelFinish: form<ServedRefuel>('/maintenance/platform/qzRefuel/qzRefuelFinish'),
  updateQzRefuel: form('/maintenance/platform/qzRefuel/update'),
  platformQZstationList: form.list<Nothing, Contact>('/maintenance/platform/station/qz/list'),
  platformQZstation: form('/maintenance/platform/station/qz/page'),
  /** The tanks of the station with this name. */
  platformQZpotPage: form.page<{ name: string }, QzPot>('/maintenance/platform/station/qz/pot/page'),
  /** `refuel_img_url` is the QR code to pay with at one of the platform's stations. */
  fuelcostSave: form<RefuelForm, { id: string; refuel_img_url?: string }>('/maintenance/refuel/add'),
  auditRefuel: form<SentReview>('/maintenance/refuel/audit'),
  cancelAuditRefuel: form<{ ids: string[] }>('/maintenance/refuel/cancelAudit'),
  deleteRefuel: form<{ ids: string[] }>('/maintenance/refuel/delete'),
  refuelingDetails: form<{ id: string }, Refuel>('/maintenance/refuel/detail'),
  refuelFeelDetail: json<{ id: string }, Pick<Refuel, 'fuelConsumption'>>('/maintenance/refuel/feel/detail'),
  /** The driver's own price for a litre. */
  getMyQzPrice: form<{ goodsId: string; qzStationId: string }, number | string>('/maintenance/refuel/getMyQzPrice'),
  fuelcostList: form.page<RefuelQuery, RefuelRow>('/maintenance/refuel/page'),
  fuelcostUpdate: form<RefuelForm>('/maintenance/refuel/update'),
  confirmPay: form('/maintenance/refuel/zvk/confirmPay'),
  createCode: form('/maintenance/refuel/zvk/createCode'),
  maintenanceStationPage: form.page<StationQuery, BrandStation>('/maintenance/station/page'),
  insertTyreQuery: json<TyreChangeForm>('/maintenance/tyre/change/record/add'),
  addTyreChangeFinishCheck: json('/maintenance/tyre/change/record/add/finishCheck'),
  addRecordDetail: json<FirstTyre>('/maintenance/tyre/change/record/add/initItem'),
  backTyreChange: json<{ id: string }>('/maintenance/tyre/change/record/back'),
  cancelTyreApproval: json<{ id: string }>('/maintenance/tyre/change/record/cancel'),
  cancelTyreChange: json('/maintenance/tyre/change/record/cancelChange'),
  cancelSettleTyreChange: json<{ id: string }>('/maintenance/tyre/change/record/cancelSettle'),
  approvalTyreChange: json<JobDecision>('/maintenance/tyre/change/record/deal'),
  deleteTyreChangeRecord: json<{ ids: string[] }>('/maintenance/tyre/change/record/delete'),
  tyreQueryDetail: json<{ id: string }, TyreChangeRecord>('/maintenance/tyre/change/record/detail'),
  UpdateTyreExamine: json('/maintenance/tyre/change/record/examine'),
  /** The tyre positions of one vehicle; without fields, those of every kind of vehicle. */
  getAxis: json.list<{ type?: Value; axisNum?: Value; vehicleCode?: string; vehicleId?: string }, AxlePosition>(
    '/maintenance/tyre/change/record/getAxis',
  ),
  /** The tyre at a position now, and the tyres that were there before. */
  historyChangeRecord: json<{ axisPosition: string; vehicleId: string; vehicleCode: string }, TyreItem>(
    '/maintenance/tyre/change/record/historyChangeRecord',
  ),
  historyChangeRecordList: json.list<{ axisPosition: string; vehicleCode: string }, TyreItem>(
    '/maintenance/tyre/change/record/historyChangeRecordList',
  ),
  tyreQueryByPage: json.page<TyreChangeQuery, TyreChangeRow>('/maintenance/tyre/change/record/page'),
  tyreSettlement: json<TyreSettlement>('/maintenance/tyre/change/record/settle'),
  updateTyreQuery: json<TyreChangeForm>('/maintenance/tyre/change/record/update'),
  updateInitRecordDetail: json<FirstTyre>('/maintenance/tyre/change/record/update/initItem'),
  maintenanceUnitProjectPage: form('/maintenance/unit/project/queryByPage'),
}
