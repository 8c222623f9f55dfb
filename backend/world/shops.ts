/*
 * Provides a catalogue of repair and service projects, and seeds the carrier's shops and spare
 * parts. A shop refers to the catalogue by project id, so an id used in a shop has to exist there.
 * The builders supply the company and the defaults, and the overrides given with a sample win over
 * them.
 */
import type { MaintenanceUnit, SparePartStock } from '../../src/records/repairs/shopJob'
import { companies } from './people'
import { surroundings } from './places'

export interface StoredUnit extends MaintenanceUnit {
  companyId: string
  /** The ids of the projects that it offers. */
  projectIds: string[]
}

export interface StoredPart extends SparePartStock {
  companyId: string
  quantityUnitId: string
}

const project = (id: string, projectType: 1 | 2, projectName: string) => ({ id, projectType, projectName })

/** The projects of shops: 1 repairs, 2 services. */
export const projects = [
  project('6201', 1, '更换刹车片'),
  project('6202', 1, '更换离合器片'),
  project('6203', 1, '发动机大修'),
  project('6204', 1, '电路检修'),
  project('6205', 1, '罐体补焊及保温层修复'),
  project('6206', 2, '更换机油机滤'),
  project('6207', 2, '底盘紧固润滑'),
  project('6208', 2, '更换空气滤芯'),
]
/**
 * Shops without a list of their own share this one array. Replace a shop's projectIds instead of
 * changing it in place, or the other shops change with it.
 */
const all = projects.map(({ id }) => id)

/**
 * Picked by position, the second and fourth entries, so reordering the surroundings would silently
 * move these two shops.
 */
const [, yubei, , wuhou] = surroundings

/** The carrier's shops and stock of parts. There are more shops than fit on a page. */
export function seedShops() {
  const companyId = companies.carrier.id
  const unit = (id: string, unitName: string, more: Partial<StoredUnit> = {}): StoredUnit => ({
    id,
    unitName,
    companyId,
    projectIds: all,
    ...more,
  })
  // Turns a place into the address fields of a shop, with the coordinates as strings. Shops that
  // don't spread it in have no coordinates.
  const at = ({ street, longitude, latitude }: (typeof surroundings)[number]) => ({
    unitAddress: street,
    longitude: String(longitude),
    latitude: String(latitude),
  })
  const part = (id: string, name: string, number: number, more: Partial<StoredPart> = {}): StoredPart => ({
    id,
    name,
    number,
    companyId,
    quantityUnitId: '1',
    ...more,
  })
  // Four shops are written out and eight follow from place names, twelve in all. Their ids
  // continue from 6305, so 涪陵 gets 6305 and 人和 gets 6312; a fifth written-out shop must not take
  // one of these.
  return {
    units: [
      unit('6301', '渝北龙溪重型汽车修理厂', { ...at(yubei), contacts: '蒋师傅', contactsMobile: '13900000061' }),
      unit('6302', '蓉通物流维修车间', { contacts: '黎师傅', contactsMobile: '13900000062' }),
      // offers only work on electrical parts
      unit('6303', '武侯汽车电器行', { ...at(wuhou), projectIds: ['6204'] }),
      unit('6304', '新疆维吾尔自治区伊犁哈萨克自治州霍尔果斯口岸危险货物运输车辆综合维修中心', {
        contacts: '努尔兰·哈山',
        contactsMobile: '13900000063',
        unitAddress: '新疆维吾尔自治区伊犁哈萨克自治州霍尔果斯市亚欧南路国际物流园区28号',
      }),
      ...['涪陵', '江北', '泸州', '遵义', '青白江', '寸滩', '回兴', '人和'].map((place, i) =>
        unit(String(6305 + i), `${place}汽车服务站`),
      ),
    ] as StoredUnit[],
    parts: [
      part('6401', '刹车片', 16, { serialNumber: 'SC-2107', model: 'YCH4250前桥', brand: '川江' }),
      part('6402', '机油滤清器', 0, { serialNumber: 'LQ-0032', model: 'JX0818', brand: '川江' }),
      part('6403', '柴油机油 18L', 9, { serialNumber: 'JY-1540', model: 'CI-4 15W-40' }),
      part('6404', '子午线轮胎', 12, { serialNumber: 'LT-8806', model: '12R22.5', brand: '山城' }),
      part('6405', '灯泡', 40),
    ] as StoredPart[],
  }
}
