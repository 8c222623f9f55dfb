import { shallowRef } from 'vue'
import type { FilterLabel } from '@/components/lists/FilterBar.vue'
import { toast } from '@/phone/feedback'
import { choose } from '@/phone/stack'
import { queueLabel, type QueuePlan } from '@/records/sites/queue'
import type { SiteRules } from '@/records/sites/site'

/**
 * The filters by site and queue, for the site's staff. At first, the user chooses among the sites of one company, or
 * among all that they may see.
 */
export function useQueueFilter(companyId = (): string | undefined => undefined) {
  const site = shallowRef<SiteRules>()
  const queue = shallowRef<QueuePlan>()

  /** Offers the sites of the company whose site is chosen now. */
  async function chooseSite() {
    const chosen = await choose('reservationQueue/pages/selectLocation/index', {
      companyId: site.value?.companyId ?? companyId(),
    })
    if (!chosen) return false
    site.value = chosen
    queue.value = undefined
    return true
  }

  async function chooseQueue() {
    if (!site.value) {
      toast('请先选择地址')
      return false
    }
    const addressId = site.value.id
    const chosen = await choose('reservationQueue/pages/queue_settings/index', { type: 'true', addressId })
    if (chosen) queue.value = chosen
    return !!chosen
  }

  return {
    site,
    asked: () => ({ addressId: site.value?.id ?? '', planId: queue.value?.id ?? '' }),
    labels: (siteText: string, queueText: string): FilterLabel[] => [
      { text: siteText, shows: site.value?.name, drawer: 'chooser', choose: chooseSite },
      { text: queueText, shows: queue.value && queueLabel(queue.value), drawer: 'chooser', choose: chooseQueue },
    ],
  }
}
