// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { formBody } from '@/utils/formBody'
import { draftOf, sentOf } from './checkForm'

const custom = '[{"title":"","PitureUrlLists":[],"VedioUrlLists":[]}]'

// The eight ones are the answers of the items, and the six empty texts are the certificates.
// Without photos the ids are undefined, which `formBody` must leave out.
test('in a new check all items are there, and no photos are sent', () => {
  const sent = sentOf(draftOf(), '1094')
  expect(Object.values(sent).filter(value => value === 1)).toHaveLength(8)
  expect(Object.values(sent).filter(value => value === '')).toHaveLength(6)
  expect(sent).toMatchObject({ queueId: '1094', custom })
  expect(formBody(sent).body).not.toContain('Ids')
})

test('a stored check is sent back unchanged, even if its photos have no ids', () => {
  // `carSafeLoophole` has photos with ids, `safeShoe` a photo with an empty list of ids and a
  // video with no list at all. `safeShoe` and `safeGloves` have no answer, so they count as 2.
  const check = {
    id: '1',
    helmet: '1',
    carSafeLoophole: 1,
    carSafeLoopholePitureUrls: ['/a.jpg', '/b.jpg'],
    carSafeLoopholePitureIds: ['7', '8'],
    safeShoeVedioUrlLists: ['/c.mp4'],
    safeShoePitureUrlLists: ['/f.jpg'],
    safeShoePitureIds: [],
    custom: '[{"title":"罐盖已锁","PitureUrlLists":["/d.jpg"],"VedioUrlLists":[]}]',
    roadTranCertPhotoUrl: '/e.jpg',
  }
  const draft = draftOf(check)
  expect(draft.findings.safeShoe).toMatchObject({ answer: 2, videoList: ['/c.mp4'] })
  const sent = sentOf(draft, '1091')
  expect(sent).toMatchObject({
    helmet: 1,
    safeGloves: 2,
    carSafeLoophole: 1,
    carSafeLoopholePitureIds: ['7', '8'],
    custom: check.custom,
    roadTranCertPhotoUrl: '/e.jpg',
    idcardFrontPhotoUrl: '',
  })
  // An empty list here would erase the stored photo, so both fields must be undefined.
  expect([sent.safeShoePitureIds, sent.safeShoeVedioIds]).toEqual([undefined, undefined])
})
