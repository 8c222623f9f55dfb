import { type Amount, difference, isFilled } from '@/utils/amounts'
import { at, type Check } from '@/utils/validate'

/* Parts that are split off an order. Each must leave something of what the parts before it have left. */

/** A part, as it is typed. */
export interface OrderPart {
  splitNum: string
  splitVehicleNum: string
}

/** Tonnes and vehicles. */
interface Quantity {
  tonnes: string
  vehicles: string
}

/** What an order has before its first part, and after each one. */
export function amountsLeft(order: { goodsNum?: Amount; vehicleNum?: Amount }, parts: OrderPart[]): Quantity[] {
  const left = [{ tonnes: String(order.goodsNum ?? 0), vehicles: String(order.vehicleNum ?? 0) }]
  for (const { splitNum, splitVehicleNum } of parts) {
    const { tonnes, vehicles } = left.at(-1)!
    left.push({ tonnes: difference(tonnes, splitNum), vehicles: difference(vehicles, splitVehicleNum) })
  }
  return left
}

/** The faults of what is typed in the two fields of a part. `left` is what there is for it. */
export const tonnesFault = ({ splitNum }: OrderPart, left: Quantity) =>
  isFilled(splitNum) && Number(splitNum) >= Number(left.tonnes) && '拆分数量不能超过或等于原订单量'
export const vehiclesFault = ({ splitVehicleNum }: OrderPart, left: Quantity) =>
  isFilled(splitVehicleNum) && Number(splitVehicleNum) >= Number(left.vehicles) && '拆分车数不能超过或等于原车数'

/** Nothing can be split off with a 0. */
const numberFault = (text: string) => !(Number(text) > 0) && '请输入数字值！'

/** The checks of a part that is sent. Only an order priced by the vehicle needs the vehicles of each part. */
export const partChecks = (number: number, left: Quantity, isByVehicle: boolean): Check<OrderPart>[] => [
  at('拆分数量', ({ splitNum }) => !isFilled(splitNum) && `请输入第${number}个订单的拆分数量`),
  at(
    '拆分车数',
    ({ splitVehicleNum }) => isByVehicle && !isFilled(splitVehicleNum) && `请输入第${number}个订单的拆分车数`,
  ),
  at('拆分数量', ({ splitNum }) => numberFault(splitNum)),
  at('拆分车数', ({ splitVehicleNum }) => isByVehicle && numberFault(splitVehicleNum)),
  at('拆分数量', part => tonnesFault(part, left)),
  at('拆分车数', part => vehiclesFault(part, left)),
]
