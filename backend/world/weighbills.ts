import { svg, text } from '../pictures/shapes'
import { pictureFile } from './files'

/** A photo of a weighbill on the counter of the weighing room. */
function photo(id: string, title: string, rows: [string, string][]) {
  const lines = rows.map(
    ([name, value], i) =>
      text(name, 210, 350 + i * 70, 28, '#3c4257') + text(value, 590, 350 + i * 70, 28, '#1f222e', 'text-anchor="end"'),
  )
  return pictureFile(
    id,
    svg(
      800,
      1000,
      `<rect width="800" height="1000" fill="#7d6a58"/><path d="M0 780L800 700v300H0z" fill="#6b5a4a"/>
<g transform="rotate(-3 400 500)"><rect x="150" y="140" width="500" height="700" fill="#fbfaf4"/>
${text(title, 400, 230, 40, '#1f222e', 'font-weight="600" text-anchor="middle"')}${lines.join('')}
<circle cx="540" cy="720" r="64" fill="none" stroke="#d8483c" stroke-width="5" opacity=".7"/>
${text('过磅专用', 540, 730, 26, '#d8483c', 'text-anchor="middle" opacity=".7"')}</g>`,
    ),
  )
}

/** The file ids of the documents for sample waybills that are on their way or signed. */
export const loadingPhoto = 'weighbill1'
export const signingPhoto = 'weighbill2'

export const weighbills = () => [
  photo(loadingPhoto, '现场装货单', [
    ['皮重', '15.36 吨'],
    ['毛重', '45.62 吨'],
    ['净重', '30.26 吨'],
  ]),
  photo(signingPhoto, '现场签收单', [
    ['皮重', '15.36 吨'],
    ['毛重', '45.56 吨'],
    ['净重', '30.20 吨'],
  ]),
]
