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
  customerId1: '',
  CompanyName: '',
  addressId: '',
  addressName: '',
  addressEntranceId: '',
  planId: '',
  /** The goods and the direction of the last choice. At another site or ship, its queue for them is chosen at once. */
  wish: { goodsId: '', businessType: '' as Value },
  period: '',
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

/** Another company, site, ship or queue clears what belongs to the former one, and brings back its own. */
export function useChoices(form: QueueDraft) {
  useBrought(form, () => form.customerId1, ['addressId', 'addressName', 'addressEntranceId', 'planId', 'period'])
  useBrought(form, () => form.addressId, ['addressEntranceId', 'planId', 'period'])
  useBrought(form, () => form.addressEntranceId, ['planId', 'period'])
  useBrought(form, () => form.planId, ['period'])
}

/** Drops the waybill or plan, and takes away the owner and the plate that it has brought. */
function dropLink(form: QueueDraft) {
  const { owner, vehicleCode } = form.link ?? {}
  if (owner && form.consignor === owner) form.consignor = ''
  if (vehicleCode && form.vehicelCode === vehicleCode) form.vehicelCode = form.formerPlate
  form.link = undefined
}

export function takeCompany(form: QueueDraft, { id, name }: Named) {
  dropLink(form)
  assign(form, { customerId1: id, CompanyName: name })
}

export function takeSite(form: QueueDraft, { id, name, companyId, companyName }: PickAddress) {
  dropLink(form)
  if (companyId !== undefined) form.customerId1 = companyId
  if (companyName !== undefined) form.CompanyName = companyName
  assign(form, { addressId: id, addressName: name })
}

export function takeQueue(form: QueueDraft, queue: QueuePlan) {
  const { id, goodsId, businessType = '' } = queue
  if (!isForLink(form, queue)) dropLink(form)
  assign(form, { planId: id, wish: { goodsId, businessType } })
}

/** Takes a waybill or a pick-up plan, with its site, goods and vehicle. The chosen queue stays if it matches them. */
export function takeLink(form: QueueDraft, link: ChosenLink, queue?: QueuePlan) {
  dropLink(form)
  const { owner, addressId = '', addressName = '', goodsId = '', category = '' } = link
  const isElsewhere = !same(addressId, form.addressId)
  const wish = { goodsId, businessType: category }
  assign(form, { customerId1: link.senderCompanyId ?? '', CompanyName: link.senderCompanyName ?? '' })
  assign(form, { link, consignor: owner || form.consignor, addressId, addressName, wish })
  form.addressEntranceId = link.entranceId || (isElsewhere ? '' : form.addressEntranceId)
  form.formerPlate = form.vehicelCode
  form.vehicelCode = link.vehicleCode || form.vehicelCode
  if (isElsewhere || !queue || !isWished(form, queue) || !isAtEntrance(form, queue))
    assign(form, { planId: '', period: '' })
}

/**
 * Chooses the queue for the wished goods where none is chosen, or the site has closed it meanwhile. The hour goes first: a
 * queue that was chosen before brings back its own.
 */
export function offerQueues(form: QueueDraft, queues: QueuePlan[]) {
  if (!isListed(form.planId, queues)) assign(form, { period: '', planId: suitingQueue(form, queues)?.id ?? '' })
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
