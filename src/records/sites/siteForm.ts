import { same } from '@/utils/codes'
import { textOf } from '@/utils/format'
import { noPoint } from './place'
import { isDock, type SiteRules } from './site'

/** The fences that the form offers, by their radius in metres. */
export const fences = [1, 2, 3, 4, 5].map(km => ({ id: String(km * 1000), name: `${km}公里` }))
/** The name of a radius that was set elsewhere: the fence that it exceeds by less than a kilometre, if any. */
export const nearFence = (metres: string) => fences[Math.trunc(Number(metres) / 1000) - 1]?.name

const unlessZero = (value: unknown) => (Number(value) === 0 ? '' : textOf(value))

/** The form of a new loading site, or of one that is changed. */
export const siteDraft = (site?: SiteRules) => ({
  name: textOf(site?.name),
  type: textOf(site?.type),
  ...noPoint,
  ...(site && {
    address: textOf(site.address),
    streetName: textOf(site.streetName),
    longitude: textOf(site.longitude),
    latitude: textOf(site.latitude),
    province: textOf(site.province),
    city: textOf(site.city),
    district: textOf(site.district),
    provinceName: textOf(site.provinceName),
    cityName: textOf(site.cityName),
    districtName: textOf(site.districtName),
  }),
  electronicFence: unlessZero(site?.electronicFence),
  allowedWait: !site || same(site.allowedWait, 2) ? '2' : '1',
  takeNumberExpires: unlessZero(site?.takeNumberExpires),
  takeNumberCount: unlessZero(site?.takeNumberCount),
  forbidAppointment: unlessZero(site?.forbidAppointment),
  linkman: textOf(site?.linkman),
  phone: textOf(site?.phone),
  rule: textOf(site?.rule),
  // the ships of a dock aren't part of the form
  entrances: (!isDock(site) && site?.entrances?.map(({ id, name }) => ({ id, name }))) || [],
})
