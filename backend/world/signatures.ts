/*
 * Supplies one SVG file with a drawn signature, stored under a fixed id that signed records can
 * refer to.
 */
import { Buffer } from 'node:buffer'
import { svg } from '../pictures/shapes'
import type { StoredFile } from './files'

/** Under the sample records that have been signed. */
export const signature = 'signature'

/**
 * The coordinates belong to the 620 by 260 canvas below, so resizing that means redrawing or
 * scaling this path.
 */
const strokes =
  'M70 92Q110 60 150 74T118 150M104 110Q170 96 214 104M160 70Q150 150 96 196M176 120Q220 160 262 178M300 84Q344 66 372 80T330 168Q306 196 292 176T352 128Q420 96 452 110T424 184Q470 190 560 120'

export const signatures = (): StoredFile[] => [
  {
    id: signature,
    name: `${signature}.svg`,
    type: 'image/svg+xml',
    data: Buffer.from(
      svg(620, 260, `<path d="${strokes}" fill="none" stroke="#1a1a1a" stroke-width="7" stroke-linecap="round"/>`),
    ),
    lines: [],
  },
]
