/*
 * Checks that fillPlace writes one chosen place into both the sender's and the consignee's fields,
 * with two calls on the same form: first without a contact, then with one.
 */
import { expect, test } from 'vitest'
import { fillPlace, type PlaceForm } from './handedPlace'

const place = {
  name: '成都西拌合站',
  address: '四川省成都市武侯区铁佛路20号',
  longitude: '104.0146',
  latitude: '30.6089',
  province: '510000',
  city: '510100',
  district: '510107',
  provinceName: '四川省',
  cityName: '成都市',
  districtName: '武侯区',
}

test('a place fills both sides of a form, and its contact only a side without one', () => {
  const form: PlaceForm = { senderContact: '陈志远', senderAddressName: '码头', consigneeContact: '' }
  fillPlace(form, place)
  expect(form).toMatchObject({
    fullAddress: place.address,
    name: place.name,
    senderStreetName: place.name,
    senderAddressName: '码头',
    consigneeContact: '',
    consigneeLatitude: '30.6089',
    consigneeDistrict: '510107',
    senderCityName: '成都市',
  })
  // The form still holds the first result. As the contact is now defined, both address names are
  // overwritten, 码头 included, but ||= fills only contact fields that are empty or missing.
  fillPlace(form, { ...place, contact: '冯工', contactPhone: '13900000012' })
  expect(form).toMatchObject({
    senderAddressName: place.name,
    consigneeAddressName: place.name,
    senderContact: '陈志远',
    senderContactPhone: '13900000012',
    consigneeContact: '冯工',
  })
})
