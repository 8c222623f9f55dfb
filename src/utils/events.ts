/*
 * Passes word of a change from one screen to others that don't know it. `on` files a listener
 * under its event and ties its removal to the Vue scope active at that moment; `raise` gathers the
 * listeners of the given events and starts them together. Both share one map for the whole app.
 * Events carry no data and aren't stored: a listener reads afresh what it shows, and one that
 * comes after the event hears nothing of it.
 */
import { onScopeDispose } from 'vue'

/** Something has changed somewhere in the app. Most events are named after the list that shows the change. */
export type AppEvent =
  | 'LineRefreshData'
  | 'ListRefreshOrderData'
  | 'ListRefreshSupplygoodsData'
  | 'PoundRefreshData'
  | 'RefreshOrderDetailData'
  | 'SelectRefreshData'
  | 'UnitInMaintenancefreshData'
  | 'addressRefreshData'
  | 'appointRefreshData'
  | 'blackRefreshData'
  | 'cancleOkBusinessDalogVisible'
  | 'checkDayDetailRefreshData'
  | 'commonAddressRefreshData'
  | 'companyDetailRefreshData'
  | 'companyRefreshData'
  | 'dangerCheckDetailRefreshData'
  | 'deliveryRefreshData'
  | 'driverTireRefreshData'
  | 'examinationRefreshData'
  | 'examineRefreshData'
  | 'getCertificationStatus'
  | 'gpsMonitorDetailRefreshData'
  | 'gpsMonitoringRefreshData'
  | 'hazardInvestigationRefreshData'
  | 'homeRefreshData'
  | 'homeRefreshOrderData'
  | 'homeRefreshSupplygoodsData'
  | 'incomeOrderDetailRefreshData'
  | 'incomeOrderRefreshData'
  | 'labourProtectionRefreshData'
  | 'maintenanceDetailRefreshData'
  | 'myCheckListRefreshData'
  | 'myCompanyRefreshData'
  | 'myReadRefreshData'
  | 'noticeRefreshData'
  | 'oilCardDetailRefreshData'
  | 'oilCardRefreshData'
  | 'pressRefreshData'
  | 'priceApplicationDetailRefreshData'
  | 'priceApplicationRefreshData'
  | 'purchaseOrderDetailRefreshData'
  | 'purchaseOrderRefreshData'
  | 'queuePageRefreshData'
  | 'queueRefreshData'
  | 'receiptDetailRefreshData'
  | 'receiptRefreshData'
  | 'rechargeApplicationDetailRefreshData'
  | 'rechargeApplicationRefreshData'
  | 'refreshColleaguesData'
  | 'refreshData'
  | 'refreshDetail'
  | 'refreshMemberDetailData'
  | 'refreshOilData'
  | 'refreshaccountData'
  | 'refreshbankData'
  | 'refreshoilDetail'
  | 'refuelDetailRefreshData'
  | 'refuelRefreshData'
  | 'repairRefreshData'
  | 'reportDetailRefreshData'
  | 'rewardsPunishmentDetailRefreshData'
  | 'rewardsPunishmentRefreshData'
  | 'schedulRefreshData'
  | 'shipRefreshData'
  | 'skidMountedRefreshData'
  | 'supplyRefreshData'
  | 'tireDetailRefreshData'
  | 'tireManagementRefreshData'
  | 'transportRefreshData'
  | 'vehicleDetailRefreshData'
  | 'vehicleDriverRefreshData'
  | 'vehicleRefreshData'
  | 'vehicleTeamRefreshData'
  | 'workBenchRefresh'

type Listener = () => unknown

/**
 * A set for each event: the same function filed twice under one event runs once, and the first
 * scope to end removes it for both.
 */
const listeners = new Map<AppEvent, Set<Listener>>()

/** Listens to an event until the screen is closed. */
export function on(event: AppEvent, listener: Listener) {
  const all = listeners.get(event) ?? new Set()
  listeners.set(event, all.add(listener))
  // Needs an active scope, as in a component's setup. Called later, it leaves nothing that would
  // take the listener out of the map.
  onScopeDispose(() => all.delete(listener))
}

/** Tells the open screens what has changed, each of them once. Resolves when all have read it again or failed. */
export function raise(...events: AppEvent[]) {
  // A listener filed under two of the raised events lands in this set once.
  const concerned = new Set(events.flatMap(event => [...(listeners.get(event) ?? [])]))
  // The async wrapper turns a synchronous throw into a rejection, so that one failing listener
  // doesn't keep the next from starting.
  return Promise.allSettled([...concerned].map(async listener => listener()))
}
