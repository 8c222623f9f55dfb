/*
 * Holds the lists of choices that forms offer, each under the name of its type. Lists with evenly
 * spaced numbers are made by entries, which derives id and code from the position of a name. The
 * others are written out, because their numbers have gaps or their codes aren't the id as text.
 */
import type { DictItem } from '../../src/records/record'

/**
 * The third name of voucher_type gets 2413010 + 2 * 10 = 2413030, as the id and, as text, the
 * code. New names belong at the end: one put in between shifts the numbers of all that follow,
 * while stored records keep the old ones. The papers of trailers in the fleet, for example, hold
 * '1121000', the first trailer_type.
 */
const entries = (first: number, step: number, ...names: string[]): DictItem[] =>
  names.map((name, i) => ({ id: first + i * step, code: String(first + i * step), name }))

/** The dictionaries of `getByType`. The names of two types end in a blank. */
export const dictionaries: Record<string, DictItem[]> = {
  payment_mode: [
    { id: 1021000, code: '1021000', name: '现付' },
    { id: 1021020, code: '1021020', name: '回单付' },
    { id: 1021030, code: '1021030', name: '月结' },
  ],
  voucher_type: entries(2413010, 10, '银行现汇', '银行承兑', '油卡', '现金'),
  valuation_mode: entries(1131000, 10, '按重量', '按体积', '按数量'),
  transport_mode: entries(1041000, 10, '公路运输', '水路运输', '铁路运输'),
  urgent_level: entries(1126000, 10, '普通', '加急', '特急'),
  car_type: [
    { id: 1085007, code: '1085007', name: '牵引车' },
    { id: 1111010, code: 'tank_truck', name: '重型罐式货车' },
    { id: 1111020, code: 'box_truck', name: '重型厢式货车' },
    { id: 1111030, code: 'light_truck', name: '轻型货车' },
  ],
  trailer_type: entries(1121000, 10, '重型罐式半挂车', '重型低平板半挂车', '重型仓栅式半挂车'),
  ship_type: entries(1181000, 10, '沥青船', '油船', '散货船', '集装箱船'),
  cost_type: entries(1191000, 10, '过路费', '停车费', '加油费', '餐费', '住宿费', '其他'),
  express_company_code: [
    { id: 1201000, code: 'expressA', dictValue: 'expressA', name: '江城速运' },
    { id: 1201010, code: 'expressB', dictValue: 'expressB', name: '山城快递' },
    { id: 1201020, code: 'expressC', dictValue: 'expressC', name: '邮政特快' },
  ],
  repair_maintain_type: [
    // the first entry is the one with which a new application starts
    { id: 1, code: '1', name: '常规检修' },
    ...entries(1211000, 10, '发动机维修', '制动系统', '电路维修', '钣金喷漆', '一级保养', '二级保养'),
  ],
  repair_maintain_type_02: entries(1221000, 10, '一级保养', '二级保养', '更换机油'),
  old_tyre_handle_type: entries(1231000, 10, '报废', '回收', '留用'),
  oil_station_brand: entries(1241000, 10, '自营站', '合作站', '社会站'),
  labour_protection_goods: entries(1251000, 10, '安全帽', '防护手套', '反光背心', '防滑鞋', '护目镜'),
  'security_alarm_type ': entries(1261000, 10, '超速报警', '疲劳驾驶', '偏离路线', '设备离线'),
  'security_alarm_deal_way ': entries(1271000, 10, '电话提醒', '短信提醒', '停车教育', '罚款'),
}
