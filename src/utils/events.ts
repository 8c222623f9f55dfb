import mitt from 'mitt'
import { onScopeDispose } from 'vue'

/** What has changed somewhere in the app, named after the list that shows it. */
export type AppEvent =
  | 'cancleOkBusinessDalogVisible'
  | 'companyRefreshData'
  | 'getCertificationStatus'
  | 'homeRefreshData'
  | 'homeRefreshOrderData'
  | 'homeRefreshSupplygoodsData'
  | 'noticeRefreshData'
  | 'schedulRefreshData'
  | 'transportRefreshData'
  | 'workBenchRefresh'

const bus = mitt<Record<AppEvent, undefined>>()

/** Listens until the screen that asked is closed. */
export function on(event: AppEvent, listener: () => void) {
  bus.on(event, listener)
  onScopeDispose(() => bus.off(event, listener))
}

export function raise(...events: AppEvent[]) {
  for (const event of events) bus.emit(event)
}
