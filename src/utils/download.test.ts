/*
 * Checks that a name loses its query and fragment, is decoded, and survives a stray percent sign.
 */
import { expect, test } from 'vitest'
import { nameOfFile } from './download'

test.each([
  ['https://files/bill/%E9%80%81%E8%B4%A7%E5%8D%95.pdf?sign=a/b', '送货单.pdf'],
  ['/bill/942.pdf#page=2', '942.pdf'],
  ['/bill/含水100%.pdf', '含水100%.pdf'],
])('the file at %s is called %s', (address, name) => expect(nameOfFile(address)).toBe(name))
