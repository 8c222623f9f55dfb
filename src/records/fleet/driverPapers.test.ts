/*
 * Runs drafts of a driver's papers through the pure functions that fill, lock and send them, with
 * no server or screen. Readings of photos become partial values, `takeRead` merges them into a
 * draft, and the draft's `ofPhotos` remembers what came from a photo, so the order of the photos
 * matters. Records enter through `papersOf` or `joinPapers` and leave through `toPapers`.
 * `takeRead` and `joinPapers` change the draft in place, so later checks in a test build on
 * earlier steps.
 */
import { expect, test } from 'vitest'
import { omit } from '@/utils/fields'
import {
  isFixed,
  joinPapers,
  newPapers,
  papersOf,
  readBack,
  readFront,
  readLicence,
  takeRead,
  toPapers,
} from './driverPapers'

// Each row gives the fields to compare after one reading. 长期 on a card yields no end date, so the
// draft's defaults, no end date and `isEndless` '1', simply stay.
test.each<[what: string, read: object, taken: object]>([
  [
    'a front',
    readFront({ name: '何永强', num: '5001', sex: '女' }),
    { name: '何永强', driverLicenseNo: '5001', gender: '0' },
  ],
  ['a front that nobody can read', readFront({}), { name: '张三', idcardNo: '4001', gender: '1' }],
  [
    'a back',
    readBack({ start_date: '20160520', end_date: '20360520' }),
    { effectiveEndDate: '2036-05-20', isEndless: '0' },
  ],
  ['a card for good', readBack({ start_date: '20160520', end_date: '长期' }), { effectiveEndDate: '', isEndless: '1' }],
  [
    'a licence',
    readLicence({ data: { number: '5001 1219', type: 'B2', initialdate: '20060418', enddate: '20280418' } }),
    { driverLicenseNo: '50011219', driverLicenseType: '2951050', driverLicenceExpiryDate: '2028-04-18' },
  ],
  ['a licence for good', readLicence({ data: { enddate: '' } }), { driverLicenceExpiryDate: '2999-12-31' }],
  ['a licence of no known class', readLicence({ data: { type: 'X9' } }), { driverLicenseType: '' }],
  ['another picture', readLicence({}), { driverLicenseNo: '4001', driverLicenceExpiryDate: '' }],
])('what is read on %s fills the form, and the rest stays', (_, read, taken) => {
  // `ofPhotos` is still empty here, so a different name on the photo overwrites 张三 without taking
  // anything back.
  const papers = { ...newPapers(), name: '张三', idcardNo: '4001', driverLicenseNo: '4001' }
  takeRead(papers, read)
  expect(papers).toMatchObject(taken)
})

test('a photo that names another person takes away what photos of the former one have filled in', () => {
  const front = readFront({ name: '何永强', num: '5001', sex: '女' })
  const back = readBack({ start_date: '20160520', end_date: '20360520' })
  const licence = readLicence({ data: { number: '5001', type: 'B2', enddate: '20280418' } })
  const photographed = (...photos: object[]) => {
    const papers = newPapers()
    for (const read of photos) takeRead(papers, read)
    return papers
  }
  // The back comes first on purpose: it names nobody, yet its dates must count as belonging to the
  // person on the front that follows.
  const ofHe = [back, front, licence]
  // what a new photo of the same card can't read stays
  expect(photographed(...ofHe, readFront({ name: '何永强' }), readLicence({ data: { number: '5001' } }))).toMatchObject(
    {
      idcardNo: '5001',
      gender: '0',
      effectiveEndDate: '2036-05-20',
      driverLicenceExpiryDate: '2028-04-18',
    },
  )
  // the first photo was misread
  expect(photographed(...ofHe, readFront({ name: '何永祥', num: '5001' }))).toMatchObject({
    name: '何永祥',
    effectiveEndDate: '2036-05-20',
  })
  // Without a number to prove the same person, the new name resets every field from photos.
  // `ofPhotos` is left out because `takeBack` resets the form but keeps its entries there.
  expect(photographed(...ofHe, readFront({ name: '张三' }))).toMatchObject({
    ...omit(newPapers(), 'ofPhotos'),
    name: '张三',
  })
  // A licence with another number clears just the photographed `driverLicen…` fields; the identity
  // card's values remain.
  expect(photographed(...ofHe, readLicence({ data: { number: '4001' } }))).toMatchObject({
    name: '何永强',
    idcardNo: '5001',
    driverLicenseNo: '4001',
    driverLicenceExpiryDate: '',
  })

  // 5002 no longer equals the 5001 in `ofPhotos`, so it counts as the user's own and survives,
  // while the untouched licence number is cleared.
  const typed = photographed(...ofHe)
  typed.idcardNo = '5002'
  takeRead(typed, readFront({ name: '张三' }))
  expect(typed).toMatchObject({ idcardNo: '5002', driverLicenseNo: '' })
})

test('saved papers keep all that the user left alone, hidden fields included', () => {
  const record = {
    id: '1',
    driverName: '张三',
    gender: 2,
    isEndless: 1,
    drivingType: 'B2,A2,,',
    qualificationCerrificateType: 2,
    bankcardNumber: '6217',
    otherPhotoIdList: ['7', '8'],
  }
  const sent = toPapers(papersOf(record))
  // `resMobile` is absent from the record and must stay undefined, not turn into an empty text.
  expect(sent).toMatchObject({
    name: '张三',
    gender: '0',
    isEndless: '1',
    drivingType: 'B2,A2,',
    qualificationCerrificateType: '2',
    bankcardNumber: '6217',
    otherPhotoIdList: ['7', '8'],
    resMobile: undefined,
  })
  // Keys that serve just the form, such as photo addresses and lock flags, must not be sent.
  expect(Object.keys(sent).filter(field => /url$|isNamed|joins|missing|unseen|ofPhotos/i.test(field))).toEqual([])
  expect(toPapers(newPapers())).toMatchObject({ bankcardNumber: '', resMobile: '', otherPhotoIdList: [] })
})

test('name and gender are locked, unless a new photo was read or the record lacks them', () => {
  const papers = papersOf({ name: '张三' })
  const fixed = () => (['name', 'gender', 'idcardNo'] as const).map(row => isFixed(papers, row))
  // Gender is open although the form shows the default '1', because `missing` is worked out from
  // the record before defaults apply.
  expect(fixed()).toEqual([true, false, false])
  takeRead(papers, readFront({ name: '何永强', num: '5001', sex: '男' }))
  expect(fixed()).toEqual([false, false, false])
})

test('for a driver who joins, only required fields that their papers lack can be filled in, before or after', () => {
  const filledIn = { idcardBackPhotoId: '7', idcardBackPhotoUrl: '/7', isEndless: '0', drivingType: 'B2' }
  const papers = { ...newPapers(), name: '李四', ...filledIn }
  // The record has an address for the card's back but no id, so the photo counts as missing and
  // the user's '/7' wins over '/8'.
  joinPapers(papers, { id: '1', driverName: '张三', driverLicenseNo: '4001', gender: 0, idcardBackPhotoUrl: '/8' })
  expect(papers).toMatchObject({ name: '张三', gender: '0', ...filledIn })
  // `effectiveStartDate` is missing too, but it stays locked because it isn't among the needed
  // fields.
  expect(
    (['name', 'driverLicenseNo', 'drivingType', 'idcardNo', 'effectiveStartDate'] as const).map(row =>
      isFixed(papers, row),
    ),
  ).toEqual([true, true, false, false, true])
  // The front offers 5001 for both numbers; just `idcardNo` was missing, so the licence keeps
  // 4001.
  takeRead(papers, readFront({ name: '何永强', num: '5001' }))
  expect(papers).toMatchObject({ name: '张三', idcardNo: '5001', driverLicenseNo: '4001' })
})
