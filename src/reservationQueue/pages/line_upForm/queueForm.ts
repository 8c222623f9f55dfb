import { useBrought } from '@/components/calls/brought'
import type { Named, Value } from '@/records/record'
import type { ChosenLink, QueuePlan, QueueSlot } from '@/records/sites/queue'
import { isDock, type PickAddress } from '@/records/sites/site'
import { isListed, same } from '@/utils/codes'
import { assign } from '@/utils/fields'
import { at, type Check } from '@/utils/validate'

/** The form of a driver who queues at a loading site. */
export const newQueuing = () => ({
  /** 0 现场排队, 1 预约排队. */
  types: 0,
  consignor: '',
  link: undefined as ChosenLink | undefined,
  /** A waybill and a plan can have the same id. */
  linkKind: '',
  customerId1: '',
  CompanyName: '',
  addressId: '',
  addressName: '',
  addressEntranceId: '',
  planId: '',
  /** The goods and the direction of the last choice. At another site or ship, its queue for them is chosen at once. */
  wish: { goodsId: '', businessType: '' as Value },
  period: '',
  /** Empty for the first of the driver's vehicles. */
  vehicelCode: '',
  /** The plate from before the waybill or plan, which comes back when that is dropped. */
  formerPlate: '',
  isCheck: false,
})
export type QueueDraft = ReturnType<typeof newQueuing>

export const isBooking = ({ types }: QueueDraft) => types === 1

const isWished = ({ wish }: QueueDraft, { goodsId, businessType }: QueuePlan) =>
  same(goodsId, wish.goodsId) && (!wish.businessType || same(businessType, wish.businessType))
const isAtEntrance = (form: QueueDraft, { addressEntranceId }: QueuePlan) =>
  !form.addressEntranceId || same(addressEntranceId, form.addressEntranceId)

/** The queue for the wished goods and direction, which is chosen at once. */
export const suitingQueue = (form: QueueDraft, queues: QueuePlan[] = []) =>
  queues.findLast(queue => isWished(form, queue))

const isForLink = ({ link }: QueueDraft, { goodsId }: QueuePlan) => !link?.goodsId || same(goodsId, link.goodsId)
/** Whether several queues are for the goods of the waybill or plan, such as one for weekdays and one for weekends. */
export const hasSeveralQueues = (form: QueueDraft, queues: QueuePlan[] = []) =>
  queues.filter(queue => isForLink(form, queue)).length > 1

/**
 * The driver still has to choose a ship: the queues of a dock belong to its ships. Only the order of a waybill may name
 * none because the dock has none.
 */
export const mustChooseShip = (form: QueueDraft, site?: Pick<PickAddress, 'type' | 'entrances'>) =>
  isDock(site) && !form.addressEntranceId && (!form.link || !!site?.entrances?.length)

/** Says that the site or ship has no queue for the goods of the driver's waybill or plan. */
export const queueGap = (form: QueueDraft, queues?: QueuePlan[], site?: PickAddress) =>
  form.link && queues && !mustChooseShip(form, site) && !suitingQueue(form, queues)
    ? `该提货地点暂无${form.link.goodsName || '该货物'}的队列`
    : undefined

/** The owner and the plate that the waybill or plan has brought go with it. */
function withoutLink({ link, consignor, vehicelCode, formerPlate }: QueueDraft): Partial<QueueDraft> {
  const { owner, vehicleCode } = link ?? {}
  return {
    link: undefined,
    consignor: owner && consignor === owner ? '' : consignor,
    vehicelCode: vehicleCode && vehicelCode === vehicleCode ? formerPlate : vehicelCode,
  }
}
const noQueue = { planId: '', period: '' }
const noSite = { addressId: '', addressName: '', addressEntranceId: '', ...noQueue }

/**
 * What a waybill or a pick-up plan fills in: its site, goods and vehicle. The chosen queue stays if it matches them.
 */
export function linkFields(form: QueueDraft, link: ChosenLink, queue?: QueuePlan): Partial<QueueDraft> {
  const { vehicelCode = '', consignor = '' } = withoutLink(form)
  const { owner, addressId = '', addressName = '', goodsId = '', category = '' } = link
  const isElsewhere = !same(addressId, form.addressId)
  const next: QueueDraft = {
    ...form,
    customerId1: link.senderCompanyId ?? '',
    CompanyName: link.senderCompanyName ?? '',
    link,
    linkKind: link.kind,
    consignor: owner || consignor,
    addressId,
    addressName,
    wish: { goodsId, businessType: category },
    addressEntranceId: link.entranceId || (isElsewhere ? '' : form.addressEntranceId),
    formerPlate: vehicelCode,
    vehicelCode: link.vehicleCode || vehicelCode,
  }
  const staysQueue = !isElsewhere && !!queue && isWished(next, queue) && isAtEntrance(next, queue)
  return { ...next, ...(!staysQueue && noQueue) }
}

/** Another company, site, ship or queue clears what belongs to the former one. A waybill stays when a ship is chosen. */
export function useChoices(form: QueueDraft) {
  const { take, adapt } = useBrought(form)
  return {
    takeCompany: ({ id, name }: Named) =>
      take({ customerId1: id }, { CompanyName: name, ...noSite, ...withoutLink(form) }),
    takeSite: ({ id, name, companyId, companyName }: PickAddress) =>
      take(
        { addressId: id },
        {
          addressName: name,
          addressEntranceId: '',
          ...noQueue,
          ...withoutLink(form),
          customerId1: companyId ?? form.customerId1,
          CompanyName: companyName ?? form.CompanyName,
        },
      ),
    takeShip: (addressEntranceId: string) => take({ addressEntranceId }, noQueue),
    takeQueue(queue: QueuePlan) {
      const { id: planId, goodsId, businessType = '' } = queue
      const wish = { goodsId, businessType }
      take({ planId }, { wish, period: '', ...(!isForLink(form, queue) && withoutLink(form)) })
    },
    takeLink: (link: ChosenLink, queue?: QueuePlan) =>
      take({ link, linkKind: link.kind }, linkFields(form, link, queue)),
    /** Chooses the queue for the wished goods where none is chosen, or the site has closed it meanwhile. */
    offerQueues(queues: QueuePlan[]) {
      const planId = suitingQueue(form, queues)?.id ?? ''
      if (!isListed(form.planId, queues)) adapt(() => assign(form, { planId, period: '' }))
    },
  }
}

/** What the checks need besides the form. */
export interface QueueContext {
  site?: PickAddress
  /** Its open queues, and the chosen one. */
  queues?: QueuePlan[]
  queue?: QueuePlan
  /** The driver still has to tick the site's rules. */
  mustTick: boolean
}

export const queueChecks = ({ site, queues, queue, mustTick }: QueueContext): Check<QueueDraft>[] => [
  at('车牌号', ({ vehicelCode }) => !vehicelCode && '请选择车号'),
  // while the queues aren't there, the chosen one counts
  at('选择队列', form => !queue && (queues || !form.planId) && (queueGap(form, queues, site) ?? '请选择队列')),
  at('选择时段', form => isBooking(form) && !form.period && '请选择时段'),
  at('入场须知', () => mustTick && '请勾选入场须知'),
  at('提货计划', form => isBooking(form) && !form.link && '请选择提货计划'),
  at('选择时段', ({ period }) => period === '暂无选择' && '未选择时段'),
]

/** The place, as the form sends it. A period such as "2026-12-23 08:00~09:00" is split into day and hours. */
export function slotOf(form: QueueDraft): QueueSlot {
  const { link, planId, vehicelCode: vehicleCode, consignor } = form
  const [day, hours = ''] = (isBooking(form) ? form.period : '').split(' ')
  const [startHour, endHour = ''] = hours.split('~').map(time => time.split(':')[0])
  const dispatchBatchId = link?.kind === 'waybill' ? link.id : ''
  const pickId = link?.kind === 'plan' ? link.id : ''
  return { planId, day, startHour, endHour, dispatchBatchId, pickId, vehicleCode, consignor }
}
