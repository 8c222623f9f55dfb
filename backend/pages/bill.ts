/*
 * Turns a stored record into a printable document: a title and rows of names and values. The
 * function bill picks the builder for the kind, sheet turns its result into HTML, and sheetStyle
 * lays that out in two columns. The builders read from the world without changing it. A record or
 * field that isn't found shows as a placeholder, so a document can be drawn even when its data is
 * incomplete.
 */
import { nameIn } from '../call'
import type { BillKind } from '../world/bills'
import type { World } from '../world/world'
import { escape } from './page'

interface Bill {
  title: string
  /**
   * The rows are printed in this order, and a name may occur more than once.
   */
  rows: [name: string, value: string][]
}

/**
 * An amount of 0 counts as missing and shows as "--", while 32.5 gives "32.5 吨".
 */
const tonnes = (amount?: number | string) => (amount ? `${amount} 吨` : '--')

/**
 * Gives the order along with the five rows that the bill of an order and that of a waybill both
 * begin with. Where `||` is used instead of `??`, an empty text turns into "--" as well.
 */
function order(id: string, { orders, companies, goods }: World) {
  const order = orders.find(other => other.id === id)
  return {
    order,
    parties: [
      ['订单编号', order?.code ?? '--'],
      ['托运单位', nameIn(companies, order?.principalCompanyId) ?? '--'],
      ['承运单位', nameIn(companies, order?.carryCompanyId) ?? '--'],
      ['收货单位', order?.consigneeCompanyName || '--'],
      ['货物名称', nameIn(goods, order?.goodsId) ?? '--'],
    ] as Bill['rows'],
  }
}

/**
 * The Record type makes the compiler ask for a builder when a new kind is added to BillKind.
 */
const kinds: Record<BillKind, (id: string, world: World) => Bill> = {
  plan(id, { plans, goods }) {
    const plan = plans.find(other => other.id === id)
    // Only category 2 gets the title of a receipt into store. Each vehicle of the plan adds a row
    // at the end, with its plate as the name and its driver as the value.
    return {
      title: plan?.category === 2 ? '入库单' : '提货单',
      rows: [
        ['提货单位', plan?.pickupCompanyName || '--'],
        ['收货单位', plan?.consignorCompanyName || '--'],
        ['货物名称', nameIn(goods, plan?.goodsId) ?? '--'],
        ['计划数量', tonnes(plan?.goodsNumber)],
        ['地点', plan?.addressName || '--'],
        ['计划时间', plan?.planTime ?? '--'],
        ...(plan?.vehicles ?? []).map(({ vehicleCode, driverName }): [string, string] => [vehicleCode, driverName]),
      ],
    }
  },
  order(id, world) {
    // This calls the function above, not the method itself, because a method in an object literal
    // doesn't bind its own name.
    const { order: shown, parties } = order(id, world)
    return { title: '提货单', rows: [...parties, ['数量', tonnes(shown?.goodsNum)]] }
  },
  queue(id, { queuePlaces, queues, goods }) {
    const place = queuePlaces.find(other => other.id === id)
    // The place holds the weights, but the goods are known only from the queue, which is found
    // through planId.
    const queue = queues.find(({ id }) => id === place?.planId)
    return {
      title: '电子发货磅单',
      rows: [
        ['车牌号', place?.vehicleCode ?? '--'],
        ['货物名称', nameIn(goods, queue?.goodsId) ?? '--'],
        ['皮重', tonnes(place?.tare)],
        ['毛重', tonnes(place?.rough)],
        ['净重', tonnes(place?.suttle)],
        ['磅单号', place?.poundNum || '--'],
      ],
    }
  },
  waybill(id, world) {
    const waybill = world.waybills.find(other => other.id === id)
    // The parties come from the waybill's order, and the net weight is the loaded one, not the
    // signed one.
    return {
      title: '送货单',
      rows: [
        ['运单编号', waybill?.code ?? '--'],
        ...order(waybill?.orderId ?? '', world).parties,
        ['车牌号', world.vehicles.find(({ id }) => id === waybill?.vehicleId)?.code ?? '--'],
        ['净重', tonnes(waybill?.pickNum)],
        ['备注', waybill?.note?.remark || '--'],
      ],
    }
  },
  contract(id, { contractApplies }) {
    const contract = contractApplies.find(other => other.id === id)
    return {
      title: contract?.name ?? '合同',
      rows: [
        ['合同编号', contract?.code ?? '--'],
        ['甲方', contract?.aCompanyName ?? '--'],
        ['乙方', contract?.bCompanyName ?? '--'],
        ['合同期限', `${contract?.contractStartDate ?? ''} 至 ${contract?.contractEndDate ?? ''}`],
      ],
    }
  },
  paper(id, { papersToSign, people }) {
    // A paper is found by its busId, unlike the other kinds, which go by the record's own id.
    const paper = papersToSign.find(({ busId }) => busId === id)
    // The points are numbered from 1, so the first gets "1." as its name. The signer and the time
    // follow, with "--" until they are known.
    const points = (paper?.points ?? []).map((point, i): [string, string] => [`${i + 1}.`, point])
    const signer = people.find(({ userId }) => userId === paper?.userId)?.name
    return {
      title: paper?.title ?? '文件',
      rows: [...points, ['签字人', signer ?? '--'], ['签字时间', paper?.signTime ?? '--']],
    }
  },
}

/** The text of a document. */
export const bill = (kind: BillKind, id: string, world: World) => kinds[kind](id, world)

/** A document on a page, and below it the style for it. */
export const sheet = (title: string, rows: Bill['rows']) =>
  `<h1>${escape(title)}</h1>
<dl>${rows.map(([name, value]) => `<dt>${escape(name)}</dt><dd>${escape(value)}</dd>`).join('')}</dl>`

/**
 * The grid has two columns, so each dt and the dd after it share a line. This works only while
 * sheet writes them in strict turn. Long codes without spaces may break anywhere, which keeps them
 * from running off a narrow screen.
 */
export const sheetStyle = `
body { padding: 16px }
h1 { margin: 0 0 12px; font-size: 20px; text-align: center }
dl { display: grid; grid-template-columns: auto 1fr; gap: 8px 16px; margin: 0; overflow-wrap: anywhere }
dt { color: #666c7d }
dd { margin: 0 }
`
