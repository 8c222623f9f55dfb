// @vitest-environment happy-dom
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { assign } from '@/utils/fields'
import { firstFault } from '@/utils/validate'
import type { Named } from '@/records/record'
import type { ChosenLink, QueuePlan } from '@/records/sites/queue'
import { mustChooseShip, newQueuing, queueChecks, type QueueDraft, slotOf, suitingQueue, useChoices } from './queueForm'

/**
 * The waybill, the queue and the booking agree on goods 2, direction 1, site 11 and ship 5, so
 * each case has to change only what it is about. The direction is the text "1" in the queue but
 * the number 1 here, so the cases also count on `same` treating them alike.
 */
const waybill: ChosenLink = { kind: 'waybill', id: '701', addressId: '11', goodsId: '2', category: 1, entranceId: '5' }
const queue: QueuePlan = { id: '31', goodsId: '2', businessType: '1', addressEntranceId: '5' }
const booking: QueueDraft = {
  ...newQueuing(),
  types: 1,
  link: waybill,
  linkKind: 'waybill',
  customerId1: '2001',
  addressId: '11',
  addressEntranceId: '5',
  planId: '31',
  wish: { goodsId: '2', businessType: 1 },
  period: '2026-12-23 08:00~09:00',
  vehicelCode: '渝A5J861',
}

/**
 * The hour belongs to the queue, so both are cleared together.
 */
const noQueue = { planId: '', period: '' }
const kept = { link: waybill, planId: '31', period: booking.period }
type Step = (choices: ReturnType<typeof useChoices>, form: QueueDraft) => unknown
/**
 * `former` and `formerShip` choose the values that the booking starts with. After `other` or
 * `otherShip` they stand for a slip that the driver corrects.
 */
const [other, former, otherShip, formerShip]: Step[] = [
  ({ takeCompany }) => takeCompany({ id: '2002', name: '江北' }),
  ({ takeCompany }) => takeCompany({ id: '2001', name: '寸滩' }),
  ({ takeShip }) => takeShip('6'),
  ({ takeShip }) => takeShip('5'),
]
/**
 * Hands over the chosen queue as well. Without it, `linkFields` can't tell that the queue matches,
 * and clears it for every waybill.
 */
const link =
  (more: Partial<ChosenLink>): Step =>
  ({ takeLink }) =>
    takeLink({ ...waybill, id: '702', ...more }, queue)
// The last column lists only the fields that matter to a case, as `toMatchObject` ignores the
// others. For example, a waybill without a ship keeps ship 5 at site 11, so queue 31 stays. At
// site 12 the ship is emptied, and the queue goes with it.
test.each<[string, Step[], Partial<QueueDraft>]>([
  ['another company', [other], { ...noQueue, link: undefined, addressId: '', addressEntranceId: '' }],
  ['the former one, after a slip', [other, former], { ...kept, addressId: '11', addressEntranceId: '5' }],
  [
    'another site of the same company',
    [({ takeSite }) => takeSite({ id: '12', name: '寸滩', type: 2 })],
    { ...noQueue, link: undefined, customerId1: '2001', addressId: '12', addressEntranceId: '' },
  ],
  ['another ship', [otherShip], { ...noQueue, link: waybill, addressId: '11', addressEntranceId: '6' }],
  [
    'the former ship, after another one with its own queue',
    [otherShip, ({ offerQueues }) => offerQueues([{ ...queue, id: '36' }]), formerShip],
    kept,
  ],
  [
    'the former ship, after a waybill for other goods',
    [otherShip, link({ goodsId: '3', entranceId: undefined }), formerShip],
    { ...noQueue, addressEntranceId: '5', link: { ...waybill, id: '702', goodsId: '3', entranceId: undefined } },
  ],
  [
    'a queue for other goods',
    [({ takeQueue }) => takeQueue({ id: '32', goodsId: '3' })],
    { link: undefined, period: '' },
  ],
  [
    'another queue for the same goods',
    [({ takeQueue }) => takeQueue({ ...queue, id: '32' })],
    { link: waybill, period: '' },
  ],
  ['the queue that is chosen', [({ takeQueue }) => takeQueue(queue)], kept],
  ['a waybill for the same queue', [link({})], { planId: '31', period: booking.period }],
  [
    'a plan with the id of the waybill',
    [({ takeLink }) => takeLink({ ...waybill, kind: 'plan', owner: '江北', goodsId: '3' })],
    { ...noQueue, consignor: '江北' },
  ],
  ['a waybill of another site', [link({ addressId: '12' })], noQueue],
  ['a waybill with other goods', [link({ goodsId: '3' })], noQueue],
  ['a waybill at another ship', [link({ entranceId: '6' })], noQueue],
  ['a waybill whose order names no ship', [link({ entranceId: undefined })], { planId: '31', addressEntranceId: '5' }],
  [
    'a waybill of another dock whose order names no ship',
    [link({ addressId: '12', entranceId: undefined })],
    { ...noQueue, addressEntranceId: '' },
  ],
])('%s clears only what depends on the former choice', (_, steps, left) => {
  const form = reactive({ ...booking })
  // All steps of a case share these choices, because going back to a former company or ship must
  // bring back what an earlier step cleared.
  const choices = useChoices(form)
  for (const step of steps) step(choices, form)
  expect(form).toMatchObject(left)
})

const trip: ChosenLink = { ...waybill, owner: '川渝沥青', vehicleCode: '渝B11111' }
// The last two columns are the plate and the owner after the step. In the last case, neither 渝D3
// nor 江北 equals what the trip brought, so `withoutLink` leaves both.
test.each<[what: string, take: Step, plate: string, owner: string]>([
  ['with the next site', ({ takeSite }) => takeSite({ id: '12', name: '寸滩', type: 2 }), '渝A5J861', ''],
  ['with other goods', ({ takeQueue }) => takeQueue({ id: '32', goodsId: '3' }), '渝A5J861', ''],
  ['with a plan that has none', ({ takeLink }) => takeLink({ kind: 'plan', id: '9' }), '渝A5J861', ''],
  [
    'with the next waybill',
    ({ takeLink }) => takeLink({ ...trip, id: '702', vehicleCode: '渝C2' }),
    '渝C2',
    '川渝沥青',
  ],
  [
    'but not what the user has put in their place',
    (choices, form) => other(choices, assign(form, { vehicelCode: '渝D3', consignor: '江北' })),
    '渝D3',
    '江北',
  ],
])('the plate and owner of a waybill go with it: %s', (_, take, plate, owner) => {
  // Without a waybill at the start, 渝A5J861 is the driver's own plate. `takeLink` keeps it as
  // `formerPlate`, from where it comes back.
  const form = reactive({ ...booking, link: undefined })
  const choices = useChoices(form)
  choices.takeLink(trip)
  // If the trip had brought no plate, the cases that expect 渝A5J861 and no owner would pass
  // without testing anything.
  expect(form.vehicelCode).toBe('渝B11111')
  take(choices, form)
  expect([form.vehicelCode, form.consignor]).toEqual([plate, owner])
})

// Queues 31 and 32 match goods 2 and direction 1, and the later one wins. With an empty direction,
// 33 matches too and comes last, while 34 still fails for its goods.
test('the last queue for the same goods and direction is chosen at once', () => {
  const queues = [queue, { ...queue, id: '32' }, { ...queue, id: '33', businessType: 2 }, { id: '34', goodsId: '3' }]
  expect(suitingQueue(booking, queues)?.id).toBe('32')
  expect(suitingQueue({ ...booking, wish: { goodsId: '2', businessType: '' } }, queues)?.id).toBe('33')
})

const ships = { type: 1, entrances: [{ id: '5', name: '川江沥运2号' }] }
const noShip = { addressEntranceId: '' }
// Each case empties the ship, the waybill or both, or changes the site. Without a waybill a ship
// is needed even if the dock lists none; with one, only if there are ships to choose from.
test.each<[string, Partial<QueueDraft>, { type: number; entrances?: Named[] }, isNeeded: boolean]>([
  ['a waybill for a ship', {}, ships, false],
  ['a waybill whose order names no ship', noShip, ships, true],
  ['a waybill for a dock without ships', noShip, { type: 1 }, false],
  ['no waybill at a dock', { ...noShip, link: undefined }, { type: 1 }, true],
  ['a warehouse', noShip, { ...ships, type: 2 }, false],
])('whether the driver chooses a ship first: %s', (_, fields, site, isNeeded) =>
  expect(mustChooseShip({ ...booking, ...fields }, site)).toBe(isNeeded),
)

// The period is split at the space, at "~" and at ":", which leaves the day, "08" and "09". On
// site an empty text is split instead, so all three parts are empty.
test.each<[string, Partial<QueueDraft>, object]>([
  [
    'an hour for a waybill',
    {},
    { day: '2026-12-23', startHour: '08', endHour: '09', dispatchBatchId: '701', pickId: '' },
  ],
  ['a plan', { link: { kind: 'plan', id: '9' } }, { dispatchBatchId: '', pickId: '9' }],
  ['no hour for a place taken on site', { types: 0 }, { day: '', startHour: '', endHour: '' }],
])('what is sent holds %s', (_, fields, sent) => expect(slotOf({ ...booking, ...fields })).toMatchObject(sent))

test('a site without a queue for the goods of the waybill says so, in place of asking for a queue', () => {
  const form = { ...booking, planId: '', link: { ...waybill, goodsName: '乳化沥青' } }
  // The three inputs are queues that aren't there yet, one that suits, and one for goods 3. Only
  // the last gives the text with the name of the goods. The ship is set in the form, so no missing
  // ship hides that text.
  const fault = (queues?: QueuePlan[]) => firstFault(form, queueChecks({ queues, mustTick: false }))?.text
  expect([undefined, [queue], [{ ...queue, goodsId: '3' }]].map(fault)).toEqual([
    '请选择队列',
    '请选择队列',
    '该提货地点暂无乳化沥青的队列',
  ])
  // the queues were refused: the chosen one counts
  expect(firstFault(booking, queueChecks({ mustTick: false }))).toBeUndefined()
})

// A case without a third entry expects no fault. The chosen queue is passed in each, so the check
// for a queue never comes first.
test.each<[string, Partial<QueueDraft>, fault?: string]>([
  ['a booking with all that it needs', {}],
  ['a booking without an hour', { period: '' }, '请选择时段'],
  ['a booking without a plan', { link: undefined }, '请选择提货计划'],
  ['a place on site without both', { types: 0, period: '', link: undefined }],
  ['a place without a vehicle', { vehicelCode: '' }, '请选择车号'],
])('%s', (_, fields, fault) => {
  const form = { ...booking, ...fields }
  expect(firstFault(form, queueChecks({ queue, mustTick: false }))?.text).toBe(fault)
})
