import type { Customer } from '../../src/records/partner'
import { longPlace } from '../../src/records/place'
import { companies, type Company } from './people'
import { type Place, places } from './places'

/** A partner in the book of one company. */
export interface Partner extends Customer {
  /** Whose book it is in. */
  ownerId: string
}

const at = ({ codes, names, street, longitude, latitude }: Place): Partial<Customer> => ({
  province: codes[0],
  city: codes[1],
  district: codes[2],
  provinceName: names[0],
  cityName: names[1],
  districtName: names[2],
  streetName: street,
  longitude,
  latitude,
})

const entry = (id: string, owner: Company, name: string, place: Place, contact: string, tag: string) => {
  const [province, city, district] = place.codes
  const [provinceName, cityName, districtName] = place.names
  return {
    ...{ id, companyId: owner.id, name, contact, tag, contactPhone: '13900000012' },
    address: longPlace(provinceName, cityName, districtName) + place.street,
    streetName: place.street,
    longitude: String(place.longitude),
    latitude: String(place.latitude),
    ...{ province, city, district, provinceName, cityName, districtName },
  }
}

/** Companies that work with each other, units that aren't on the platform, and one of which little is known. */
export function seedPartners() {
  let n = 0
  const partner = (owner: Company, name: string, type: 1 | 2 | 3, more: Partial<Customer> = {}): Partner => ({
    id: String(2200 + ++n),
    ownerId: owner.id,
    name,
    type,
    orgType: 1,
    status: 1,
    registry: 0,
    ...more,
  })
  /** A company of the platform with which the partnership stands. */
  const known = (owner: Company, { id, name, type }: Company, more: Partial<Customer> = {}) =>
    partner(owner, name, type === '2' ? 1 : 2, { customerCompanyId: id, registry: 1, status: 4, ...more })

  const { trader, refinery, carrier, otherCarrier, newcomer } = companies
  const owners = Object.values(companies)
  return {
    partners: owners.flatMap(owner => [
      ...[
        { company: refinery, more: { linkman: '陈志远', mobile: '13800000002', storage: 1, ...at(places.harbour) } },
        { company: trader, more: { linkman: '李文静', mobile: '13800000001', ...at(places.refinery) } },
        { company: newcomer, more: { linkman: '何晓峰', mobile: '13800000010' } },
        { company: carrier, more: { linkman: '王海波', mobile: '13800000003' } },
        { company: otherCarrier, more: { linkman: '赵晓燕', mobile: '13800000007' } },
      ]
        .filter(({ company }) => company !== owner)
        .map(({ company, more }) => known(owner, company, more)),
      partner(owner, '重庆綦黔货运有限公司', 1, { linkman: '冉建华', mobile: '13900000031' }),
      partner(owner, '成都西沥青拌合站', 3, { linkman: '冯工', mobile: '13900000012', ...at(places.chengduMix) }),
      partner(owner, '新疆维吾尔自治区伊犁哈萨克自治州公路养护工程有限责任公司', 3, {
        province: '650000',
        city: '654000',
        district: '654002',
        streetName: '巴彦岱镇乌孙路西段与规划四号路交叉口东北侧300米',
      }),
    ]),
    /** What companies have put into their address books. */
    commonAddresses: [
      entry('2601', refinery, '成都西拌合站', places.chengduMix, '冯工', '搅拌站'),
      entry('2602', refinery, '涪陵储备库', places.store, '陈志远', '仓库'),
      entry('2603', carrier, '蓉通回单收件处', places.ringRoad, '吕佳', ''),
    ],
  }
}
