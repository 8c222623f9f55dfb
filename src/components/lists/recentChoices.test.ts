// @vitest-environment happy-dom
import { beforeEach, expect, test } from 'vitest'
import { storage } from '@/phone/storage'
import { remember } from './recentChoices'

// `remember` adds to the texts already kept, so leftovers from one case would change the next.
beforeEach(() => localStorage.clear())

// Eight different texts push out '1'; a repeated '1' keeps its first place, leaving seven.
test.each([
  { typed: ['寸滩', '武侯'], kept: ['寸滩', '武侯'] },
  { typed: ['寸滩', '武侯', '寸滩'], kept: ['寸滩', '武侯'] },
  { typed: ['1', '2', '3', '4', '5', '6', '7', '8'], kept: ['2', '3', '4', '5', '6', '7', '8'] },
  { typed: ['1', '2', '3', '4', '5', '6', '7', '1'], kept: ['1', '2', '3', '4', '5', '6', '7'] },
])('after $typed, the drawer keeps $kept', ({ typed, kept }) => {
  for (const text of typed) remember('arrSelectList', text)
  expect(storage.get('arrSelectList')).toEqual(kept)
  // Places and companies have separate histories.
  expect(storage.get('arrSelectListCompany')).toBeUndefined()
})
