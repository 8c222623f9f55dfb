/*
 * Draws the two sample tyre photos as SVG, alike except for the height of the tread blocks and the
 * note on the label.
 */
import { svg, text } from '../pictures/shapes'
import { pictureFile } from './files'

/** A photo of a tyre from the front, on the yard. */
function photo(id: string, tread: number, note: string) {
  // Rows start 62 apart, from 150 down to 584, so a tread of 30 still leaves gaps between the
  // blocks and the last row ends on the tyre.
  const row = (n: number) =>
    [290, 365, 440].map(x => `<path d="M${x} ${150 + n * 62}l60 22v${tread}l-60-22z" fill="#15171c"/>`).join('')
  return pictureFile(
    id,
    svg(
      800,
      800,
      `<rect width="800" height="800" fill="#a8a49b"/><path d="M0 620h800v180H0z" fill="#8b867c"/>
<ellipse cx="400" cy="690" rx="210" ry="26" fill="#000" opacity=".3"/>
<rect x="230" y="90" width="340" height="600" rx="90" fill="#33363e"/><rect x="280" y="100" width="240" height="580" rx="40" fill="#444852"/>
${[...Array(8).keys()].map(row).join('')}
<rect x="60" y="700" width="250" height="60" rx="6" fill="#fffbe8"/>${text(note, 80, 741, 30, '#1f222e')}`,
    ),
  )
}

export const wornTyre = 'tyre1'
export const newTyre = 'tyre2'

export const tyrePhotos = () => [photo(wornTyre, 8, '花纹深 1.2mm'), photo(newTyre, 30, '花纹深 16mm')]
