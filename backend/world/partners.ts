/*
 * Builds the address book of every sample company, along with a few saved addresses. Each owner
 * gets the other platform companies it may deal with, some units that aren't on the platform and a
 * person. The roadworks company is handled apart, because its partnerships are at different stages
 * and have fixed ids. Companies are compared as objects, so callers have to pass the ones from
 * `companies` and not copies.
 */
import type { Customer } from '../../src/records/company/partner'
import { longPlace } from '../../src/records/sites/place'
import { ago } from '../clock'
import { businessLicence, identity, identityBack, transportPermit } from './certificates'
import { firms } from './firms'
import { companies, type Company } from './people'
import { type Place, places } from './places'

/** A partner in a company's address book. */
export interface Partner extends Customer {
  /** The company whose address book it is in. */
  ownerId: string
}

/**
 * Keeps the coordinates as numbers, whereas `entry` below turns them into text.
 */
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

/**
 * An address book entry with its place both as separate fields and as one line of text, made of
 * the area names followed by the street. The ids are given by hand and don't use the partners'
 * counter.
 */
const entry = (id: string, owner: Company, name: string, place: Place, contact: string, tag: string) => {
  const [province, city, district] = place.codes
  const [provinceName, cityName, districtName] = place.names
  return {
    id,
    companyId: owner.id,
    name,
    contact,
    tag,
    contactPhone: '13900000012',
    address: longPlace(provinceName, cityName, districtName) + place.street,
    streetName: place.street,
    longitude: String(place.longitude),
    latitude: String(place.latitude),
    province,
    city,
    district,
    provinceName,
    cityName,
    districtName,
  }
}

/** The partnership of each company with the roadworks company: its id, and its state in both address books. */
const withRoadworks: Record<string, { id: string; own: number; theirs: number }> = {
  [companies.trader.id]: { id: '2291', own: 2, theirs: 3 },
  [companies.refinery.id]: { id: '2292', own: 3, theirs: 2 },
  [companies.carrier.id]: { id: '2293', own: 2, theirs: 3 },
  [companies.otherCarrier.id]: { id: '2294', own: 5, theirs: 5 },
  [companies.newcomer.id]: { id: '2295', own: 1, theirs: 1 },
}

/** Whether two companies aren't partners: the newcomer has no carrier yet. */
const areStrangers = (one: Company, other: Company) =>
  [one, other].includes(companies.newcomer) && [one, other].some(({ type }) => type === '2')

/**
 * Finds a firm by its exact name. An unknown name gives undefined, and the partner then has no
 * certificate number.
 */
const creditCode = (name: string) => firms.find(firm => firm.name === name)?.creditCode

/** The sample partners: companies on the platform, units that aren't, people, and one with few facts. */
export function seedPartners(now: Date) {
  // Counts through all owners in turn, so the ids depend on the order of the companies and of the
  // entries below. With the present samples it ends at 59, which makes 2259 the last number and
  // keeps clear of the fixed ids from 2291.
  let n = 0
  // `more` is spread last and can replace the id as well. The counter has moved on by then, so a
  // fixed id leaves a gap: the trader's eighth entry uses up 2208 but is stored as 2291.
  const partner = (owner: Company, name: string, type: 1 | 2 | 3, more: Partial<Customer> = {}): Partner => ({
    id: String(2200 + ++n),
    ownerId: owner.id,
    name,
    type,
    orgType: 1,
    status: 1,
    ...more,
  })
  /** A partner that is a company on the platform. */
  const companyPartner = (owner: Company, of: Company, status: number, more: Partial<Customer>) =>
    partner(owner, of.name, of.type === '2' ? 1 : 2, {
      customerCompanyId: of.id,
      certificateNumber: of.companyAgentCode,
      status,
      ...(status === 2 && { applyTime: ago(now, { hours: 5 }) }),
      ...more,
    })

  const { trader, refinery, carrier, otherCarrier, newcomer, roadworks } = companies
  // The platform is an owner too, but it isn't among the companies offered as partners below.
  const owners = Object.values(companies)
  const papers = { businessLicenseId: businessLicence, idCardFrontPhotoId: identity, idCardBackPhotoId: identityBack }
  return {
    partners: owners.flatMap(owner => [
      ...[
        { company: refinery, more: { linkman: '陈志远', mobile: '13800000002', storage: 1, ...at(places.harbour) } },
        { company: trader, more: { linkman: '李文静', mobile: '13800000001', ...at(places.refinery) } },
        { company: newcomer, more: { linkman: '何晓峰', mobile: '13800000010' } },
        {
          company: carrier,
          more: {
            linkman: '王海波',
            mobile: '13800000003',
            principal: '何永强',
            principalMobile: '13900000021',
            ...papers,
            roadTranBusiLicPhotoId: transportPermit,
            roadBusinessLicenseCode: '500112000123',
            openingBank: '重庆银行渝北支行',
            bankAccount: '5003010120010006688',
          },
        },
        { company: otherCarrier, more: { linkman: '赵晓燕', mobile: '13800000007' } },
      ]
        .filter(({ company }) => company !== owner && !areStrangers(company, owner))
        .map(({ company, more }) => {
          // In the roadworks company's own book the state comes from `theirs`, in any other book
          // it is 4. Each company in the list above needs an entry in `withRoadworks`, or this
          // lookup fails on undefined.
          const status = owner === roadworks ? withRoadworks[company.id].theirs : 4
          // State 2 also brings an application time of five hours ago. For the refinery, `theirs`
          // is 2, so that time stands in the roadworks company's book; for the trader, `own` is 2
          // and it stands in the trader's.
          return companyPartner(owner, company, status, more)
        }),
      partner(owner, '重庆綦黔货运有限公司', 1, {
        linkman: '冉建华',
        mobile: '13900000031',
        certificateNumber: creditCode('重庆綦黔货运有限公司'),
      }),
      partner(owner, '成都西沥青拌合站', 3, { linkman: '冯工', mobile: '13900000012', ...at(places.chengduMix) }),
      partner(owner, '新疆维吾尔自治区伊犁哈萨克自治州公路养护工程有限责任公司', 3, {
        province: '650000',
        city: '654000',
        district: '654002',
        streetName: '巴彦岱镇乌孙路西段与规划四号路交叉口东北侧300米',
      }),
      ...(owner.id in withRoadworks
        ? [
            companyPartner(owner, roadworks, withRoadworks[owner.id].own, {
              id: withRoadworks[owner.id].id,
              linkman: '罗小丽',
              mobile: '13900000022',
              ...papers,
              ...at(places.ringRoad),
            }),
          ]
        : []),
      partner(owner, '个体运输户冯立新', 1, {
        orgType: 2,
        linkman: '冯立新',
        mobile: '13900000032',
        certificateNumber: '510107197602150038',
        idCardFrontPhotoId: identity,
        ...at(places.qingbaiMix),
      }),
    ]),
    /** The entries of the companies' address books. */
    commonAddresses: [
      entry('2601', refinery, '成都西拌合站', places.chengduMix, '冯工', '搅拌站'),
      entry('2602', refinery, '涪陵储备库', places.store, '陈志远', '仓库'),
      entry('2603', carrier, '蓉通回单收件处', places.ringRoad, '吕佳', ''),
    ],
  }
}
