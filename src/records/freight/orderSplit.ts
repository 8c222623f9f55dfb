import { type Amount, difference, isFilled } from '@/utils/amounts'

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

/** The fault of a part that is sent. Only an order priced by the vehicle needs the vehicles of each part. */
export function partFault(part: OrderPart, i: number, left: Quantity, isByVehicle: boolean) {
  const { splitNum, splitVehicleNum } = part
  if (!isFilled(splitNum)) return `请输入第${i + 1}个订单的拆分数量`
  if (isByVehicle && !isFilled(splitVehicleNum)) return `请输入第${i + 1}个订单的拆分车数`
  return (
    numberFault(splitNum) ||
    (isByVehicle && numberFault(splitVehicleNum)) ||
    tonnesFault(part, left) ||
    vehiclesFault(part, left)
  )
}
