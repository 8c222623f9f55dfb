import { same } from '@/utils/codes'
import { noPoint } from './place'
import type { SiteRules } from './site'

/** The fences that the form offers, by their radius in metres. */
export const fences = [1, 2, 3, 4, 5].map(km => ({ id: String(km * 1000), name: `${km}公里` }))

const text = (value: unknown) => String(value ?? '')
const unlessZero = (value: unknown) => (Number(value) === 0 ? '' : text(value))

/** The radius of a fence, rounded to whole kilometres as the form offers them. A radius beyond these stays as it is. */
function fenceOf(metres: unknown) {
  const whole = String(Math.trunc(Number(metres) / 1000) * 1000)
  return fences.some(({ id }) => id === whole) ? whole : text(metres)
}

/** The form of a new loading site, or of one that is changed. */
export const siteDraft = (site?: SiteRules) => ({
  name: text(site?.name),
  type: text(site?.type),
  ...noPoint,
  ...(site && {
    address: text(site.address),
    streetName: text(site.streetName),
    longitude: text(site.longitude),
    latitude: text(site.latitude),
    province: text(site.province),
    city: text(site.city),
    district: text(site.district),
    provinceName: text(site.provinceName),
    cityName: text(site.cityName),
    districtName: text(site.districtName),
  }),
  electronicFence: fenceOf(site?.electronicFence),
  allowedWait: !site || same(site.allowedWait, 2) ? '2' : '1',
  takeNumberExpires: unlessZero(site?.takeNumberExpires),
  takeNumberCount: unlessZero(site?.takeNumberCount),
  forbidAppointment: unlessZero(site?.forbidAppointment),
  linkman: text(site?.linkman),
  phone: text(site?.phone),
  rule: text(site?.rule),
  // the ships of a dock aren't part of the form
  entrances: (!same(site?.type, 1) && site?.entrances?.map(({ id, name }) => ({ id, name }))) || [],
})
