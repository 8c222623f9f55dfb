export interface CodeRow {
  name: string
  /** The code, as text; null or empty for "no choice". */
  id: string | null
}

/* The fixed codes of the back-end with their words, in the order of choosers and tabs. */

/** Reads rows written as "word code", separated by commas. A word alone has an empty code. */
const codes = (rows: string): CodeRow[] =>
  rows.split(', ').map(row => {
    const [name, id = ''] = row.split(' ')
    return { name, id: id === 'null' ? null : id }
  })

/** Driving-licence class. */
export const driverLicenseTypes = codes(
  'A1 2951010, A2 2951020, A3 2951030, B1 2951040, B2 2951050, C1 2951060, C2 2951070, C3 2951080, C4 2951090, D 2951100, E 2951110, F 2951120, M 2951130, N 2951140, P 2951150',
)
/** Plate colour. */
export const color = codes('黄色 4280020, 蓝色 4280010, 黑色 4280030, 白色 4280040, 其他 4280060')
/** Vehicle length. */
export const carlength = codes(
  '不限 1101220, 4.2米 1101230, 5米 1101240, 5.2米 1101250, 5.5米 1101260, 6.2米 1101270, 6.3米 1101280, 6.8米 1101290, 7.2米 1101300, 7.5米 1101310, 7.7米 1101320, 7.8米 1101330, 8米 1101340, 8.7米 1101350, 9.6米 1101360, 12米 1101370, 12.5米 1101380, 13米 1101390, 13.5米 1101400, 14.5米 1101410, 15米 1101420, 16米 1101430, 17.5米 1101440, 17.8米 1101450, 18米 1101460, 18.5米 1101470, 21米 1101480, 其他 1101490',
)
/** Vehicle width. */
export const carWidth = codes(
  '不限 1105000, 1.8 1105010, 1.9 1105020, 2 1105030, 2.1 1105040, 2.2 1105050, 2.3 1105060, 2.4 1105070, 2.5 1105080, 2.6 1105090, 2.7 1105100, 2.8 1105110, 2.9 1105120, 3 1105130, 3.1 1105140, 3.2 1105150, 其他 1105160',
)
/** Vehicle energy. */
export const vehicleEnergyList = codes(
  '汽油 4340010, 柴油 4340020, 电（电能驱动） 4340030, 混合油 4340040, 天然气 4340050, 液化石油气 4340060, 甲醇 4340070, 乙醇 4340080, 太阳能 4340090, 混合动力 4340100, 无（无动力） 4340110, 其他 4340120',
)
/** Number of tyres. */
export const carTyre = codes(
  '4 2751010, 6 2751020, 8 2751030, 10 2751040, 12 2751050, 14 2751060, 16 2751070, 18 2751080, 20 2751090, 22 2751100, 24 2751110',
)
/** Number of axles. */
export const carAxis = codes('1 2761010, 2 2761020, 3 2761030, 4 2761040, 5 2761050, 6 2761060, 7 2761070')
/** Use of a vehicle licence. */
export const useCharacterList = codes('营运 3029010, 非营运 3029020')
/** Owner of a vehicle. */
export const attributionType = codes('个人 2992010, 公司 2992020')
/** Kind of carrier (vehiclesMode). */
export const carrierList = codes('车辆 1071000, 挂车 1071010')
/** Goods-supply status of the back-end's dictionary. */
export const goodStatus = codes(
  '全部 null, 报价中 2131000, 已完成 2131010, 已作废 2131020, 流标 2131040, 已完结 2131050',
)
/** A driver's relation to the company. */
export const membership = codes('外协司机 2, 公司同事 1')
/** Gender. */
export const sexType = codes('女 0, 男 1')
/** Whether a licence is valid for good. */
export const isEndless = codes('是 1, 否 0')
/** Whether a vehicle runs under another firm's licence (挂靠). */
export const isAttachDesc = codes('是 1, 否 0')
/** Own or outsourced carrier. */
export const relationList = codes('外协载具 2, 自有载具 1')
/** Own or outsourced transport team. */
export const relationType = codes('自有运输队 1, 外协运输队 2')
/** Which supplies to list. */
export const goodsCondition = codes('全部货源 1, 我发布的 3, 我报价的 4')
/** Who names the price of a supply. */
export const bidWays = codes('物流商报价 1, 货主定价 2')
/** Business audit of orders and waybills. */
export const arrBusinessStatus = codes('待审核 1, 审核通过 2, 审核不通过 3')
export const transportTab = codes('全部, 待接单 1, 已接单 2, 已排队 3, 已装运 4, 已签收 5, 已取消 6')
export const receiptTab = codes('全部, 待回收 1, 待寄出 2, 待接收 3, 待发放 4, 已完成 5')
export const orderTab = codes('全部, 待执行 1, 执行中 3, 已完成 4, 已取消 5')
export const supplygoodsTab = codes('全部, 报价中 1, 已完成 2, 已取消 3, 待委托 4, 已流标 5')
export const issueTimeType = codes('一小时内 1, 一天内 2, 三天内 3, 一周内 4, 一个月内 5, 一个月以上 6')
export const refuelingTime = codes('今天 1, 近三天 2, 本周 3, 本月 4, 上月及之前 5')
