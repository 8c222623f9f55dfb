// @vitest-environment happy-dom
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import type { Driver } from '@/records/fleet/driver'
import { joinPapers, newPapers, readBack, readFront, takeRead } from '@/records/fleet/driverPapers'
import { fillFrom } from './late'

/**
 * The card's `num` is expected in two fields, so both are given the same value.
 */
const number = '500112198003120015'
const read = { name: '张建国', idcardNo: number, driverLicenseNo: number }
const former = { name: '刘德明', idcardNo: '1' }
const other = { idcardNo: '2', idcardFrontPhotoId: 'his' }
type Papers = ReturnType<typeof newPapers>
test.each<[string, (papers: Papers) => unknown, Partial<Papers>]>([
  ['fills in the form', () => {}, read],
  ['leaves what was typed meanwhile', papers => (papers.name = '张建军'), { ...read, name: '张建军' }],
  ['is dropped after another photo', papers => (papers.idcardFrontPhotoId = 'new'), former],
  ['is dropped after another driver', papers => joinPapers(papers, other as Driver), other],
  [
    'takes back only what photos have filled in before it',
    papers => takeRead(papers, readBack({ start_date: '20160520' })),
    { ...read, effectiveStartDate: '2016-05-20', driverLicenseType: '' },
  ],
])('what a slow service reads on a photo %s', async (_, goOn, left) => {
  const papers = reactive({ ...newPapers(), idcardFrontPhotoId: 'front' })
  // These values have to stand before `fillFrom` copies the form: what equals the copy counts as
  // unchanged and gives way to the late answer.
  takeRead(papers, { ...former, effectiveStartDate: '2010-01-01', driverLicenseType: '2951010' })
  const card = Promise.resolve({ name: '张建国', num: number })
  const filled = fillFrom(papers, 'idcardFrontPhotoId', card, (papers, card) => takeRead(papers, readFront(card)))
  // `fillFrom` has made its copy by now and waits, though `card` is already resolved, so whatever
  // `goOn` changes counts as changed since. In the last case the start date differs from the
  // copied 2010-01-01 and stays 2016-05-20.
  goOn(papers)
  await filled
  expect(papers).toMatchObject(left)
})
