// @vitest-environment happy-dom
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { receivingOf, shippingOf } from '@/records/freight/freightSections'
import { newOrder } from '@/records/freight/orderDraft'
import type { User } from '@/records/user'
import { useContract } from './contract'

const user = { userId: '1', companyId: '1001', companyName: '渝州沥青' } as User
/**
 * The records share the id '5' on purpose or not, it makes no difference: `takeParty` takes the
 * party's id from `customerCompanyId`, so these parties are 'A' and 'B'.
 */
const company = (customerCompanyId: string) => ({ id: '5', type: 1, customerCompanyId, name: '物流' })
const project = (id: string) => ({ id, name: '年度运输', contractId: `c${id}` })
const refinery = { senderCompanyId: '9', senderCompanyName: '泸州炼厂' }
const mixer = { consigneeCompanyName: '拌合站' }
/**
 * Routes '1' and '2' join the same two companies and differ only in id and price, '11' and '12'.
 * `more` is spread last, so it can replace a company.
 */
const line = (id: string, more = {}) => ({ id, unitPrice: `1${id}`, ...refinery, ...mixer, ...more })

/**
 * The companies are those of the routes, so filling this in after a route isn't taken for the
 * choice of another sender or consignee. Only contacts and times are new.
 */
const typed = {
  shippingInfo: shippingOf({ ...refinery, senderContact: '周敏', deliveryDate: '2026-12-24 08:00' }),
  receivingInfo: receivingOf({ ...mixer, consigneeContact: '冯工', arrivalDate: '2026-12-25 08:00' }),
}
/**
 * A sender that differs from the one the route brought. `withoutLine` compares the two and keeps
 * this one when the route goes.
 */
const elsewhere = shippingOf({ senderCompanyId: '1001', senderCompanyName: '江北沥青' })

type Form = ReturnType<typeof newOrder>
type Step = (contract: ReturnType<typeof useContract>, form: Form) => unknown
/**
 * These two write straight to the form, as a user's typing does, so the contract learns of them
 * only when its next step reads the form.
 */
const [fills, sendsFromElsewhere]: Step[] = [
  (_, form) => Object.entries(typed).forEach(([name, section]) => (form.sections[name as never] = section as never)),
  (_, form) => (form.sections.shippingInfo = elsewhere),
]
const [byA, byB]: Step[] = ['A', 'B'].map(
  id =>
    ({ takeParty }) =>
      takeParty(company(id)),
)
const [p1, p2]: Step[] = ['1', '2'].map(
  id =>
    ({ takeProject }) =>
      takeProject(project(id)),
)
const [l1, l2]: Step[] = ['1', '2'].map(
  id =>
    ({ takeLine }) =>
      takeLine(line(id)),
)
/**
 * Only the sender's id differs from the other routes, which is enough for the typed contact not to
 * be carried over.
 */
const fromOther: Step = ({ takeLine }) => takeLine(line('3', { senderCompanyId: '8' }))
const forgets: Step = ({ forgetLine }) => forgetLine()
/**
 * With type '2' the user's company 1001 is the carrier and the other company the principal; with
 * '1' the other company is the carrier.
 */
const [carries, sends]: Step[] = ['2', '1'].map(
  type =>
    ({ takeType }) =>
      takeType(type, user),
)
/**
 * Taking a type or a route sets `notice` to false, so a true one afterwards shows that the earlier
 * value was brought back.
 */
const plans: Step = (_, form) => (form.notice = true)

const none = { shippingInfo: undefined, receivingInfo: undefined, priceInfo: undefined }
const contacts = { shippingInfo: { senderContact: '周敏' }, receivingInfo: { consigneeContact: '冯工' } }
const times = {
  shippingInfo: { deliveryDate: '2026-12-24 08:00' },
  receivingInfo: { arrivalDate: '2026-12-25 08:00' },
}
// Each row gives a name, the steps in order and the part of the form that must be left; many names
// read on from the row above. In [p1, l1, fills, p2], the second project drops route '1' with its
// three sections, as the companies are still the route's, while the typed times move to `former`.
// Going back to p1 then restores the route and its contacts.
test.each<[string, Step[], object]>([
  ['another carrier has other projects', [byA, p1, byB], { projectId: '', projectName: '', contractId: '' }],
  ['the former one brings its project back', [byA, p1, byB, byA], { projectId: '1', contractId: 'c1' }],
  ['another type has other companies', [byA, carries], { principal: { id: '' }, carrier: { id: '1001' } }],
  ['the former one brings them back', [byA, plans, carries, sends], { carrier: { id: 'A' }, notice: true }],
  ['a route leaves contacts and times', [p1, fills, l1], { sections: { ...contacts, priceInfo: { price: '11' } } }],
  ['and times', [p1, fills, l1], { sections: times }],
  [
    'one with another sender has another contact',
    [fills, fromOther],
    { sections: { shippingInfo: { senderContact: '' } } },
  ],
  ['but the same times', [fills, fromOther], { sections: times }],
  ['the former route brings back its contact', [l1, fills, fromOther, l1], { sections: contacts }],
  ['another project takes the route away', [p1, l1, fills, p2], { lineId: '', sections: none }],
  ['and leaves the times', [p1, l1, fills, p2], { former: times }],
  ['the former one brings it back', [p1, l1, fills, p2, p1], { lineId: '1', sections: contacts }],
  ['which a further tap on it takes back', [p1, l1, p2, p1, forgets], { projectId: '1', lineId: '', sections: none }],
  [
    'but not over a sender that was chosen meanwhile',
    [p1, l1, p2, sendsFromElsewhere, p1],
    { lineId: '', sections: { ...none, shippingInfo: elsewhere } },
  ],
  [
    'a route that is taken back gives back what was there',
    [plans, fills, l2, forgets],
    { notice: true, sections: typed },
  ],
  ['and leaves the times, where they were changed since', [l1, fills, forgets, l2], { sections: times }],
  ['and comes back with its contacts', [l1, fills, forgets, l1], { sections: contacts }],
  [
    'a sender that was chosen in place of its own stays',
    [l1, fills, sendsFromElsewhere, forgets],
    { sections: { ...none, shippingInfo: elsewhere } },
  ],
])('%s', (_, steps, left) => {
  const form = reactive(newOrder('1', user))
  const contract = useContract(form)
  for (const step of steps) step(contract, form)
  // `toMatchObject` wants a key to exist even where undefined is expected, and a dropped section
  // has no key at all. Spreading `none` underneath supplies it; sections that are there win.
  expect({ ...form, sections: { ...none, ...form.sections } }).toMatchObject(left)
})
