import type { MapPoint } from './place'

/** A place that was chosen for a form. */
export interface HandedPlace extends Omit<MapPoint, 'streetName'> {
  name: string
  /** The contact, which only entries of the address book have. */
  contact?: string
  contactPhone?: string
}

const sides = ['sender', 'consignee'] as const
type Side = (typeof sides)[number]
type Field =
  | `${'Longitude' | 'Latitude' | 'StreetName' | 'AddressName' | 'Contact' | 'ContactPhone'}`
  | `${'Province' | 'City' | 'District'}${'' | 'Name'}`

/** A form that has the same fields for the sender's and the consignee's place. */
export type PlaceForm = Partial<Record<`${Side}${Field}` | 'fullAddress' | 'name', string>>

/** Puts a place into a form. A contact that the form already has stays. */
export function fillPlace(form: PlaceForm, place: HandedPlace) {
  form.fullAddress = place.address
  form.name = place.name
  for (const side of sides) {
    form[`${side}Longitude`] = place.longitude
    form[`${side}Latitude`] = place.latitude
    form[`${side}StreetName`] = place.name
    form[`${side}Province`] = place.province
    form[`${side}City`] = place.city
    form[`${side}District`] = place.district
    form[`${side}ProvinceName`] = place.provinceName
    form[`${side}CityName`] = place.cityName
    form[`${side}DistrictName`] = place.districtName
    if (place.contact === undefined) continue
    form[`${side}AddressName`] = place.name
    form[`${side}Contact`] ||= place.contact
    form[`${side}ContactPhone`] ||= place.contactPhone
  }
}
