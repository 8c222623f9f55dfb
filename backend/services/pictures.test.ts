// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { pictures } from '@/utils/images'
import { pictureOf } from '../pictures/names'

test('every picture that the app loads from the server has a rule that draws it', () => {
  const names = Object.values(pictures).flatMap(url => /\/upload\/app\/([^?]+)/.exec(url)?.[1] ?? [])

  // Makes sure that names were found at all: with an empty list, the check below would pass
  // without testing anything.
  expect(names).toContain('logo.png')
  expect(names.filter(name => !pictureOf(decodeURIComponent(name).replace('.png', '')))).toEqual([])
})
