import { glyph, gradient, shade, svg, tanker, text, tones } from './shapes'

/* Pictures that don't belong to a kind. */

/** Screens use this file as an icon in rows and as the background of bars. Its width decides what it shows. */
export const carIconOrBar = () =>
  svg(
    24,
    24,
    `<style>rect{display:none}@media(min-width:100px){rect{display:block}g{display:none}}</style><rect width="24" height="24" fill="${tones.blue.full}"/>${glyph('truck', 0, 0, 24, tones.cyan.full)}`,
    'xMidYMid slice',
  )

/** The tyres of a truck. They are blue, and the truck is pale. */
export const tyres = () => {
  const tyre = (x: number) =>
    `<circle cx="${x}" cy="120" r="19" fill="${tones.blue.full}"/><circle cx="${x}" cy="120" r="9" fill="#fff"/><circle cx="${x}" cy="120" r="3" fill="${tones.blue.full}"/>`
  return svg(
    330,
    150,
    `<ellipse cx="165" cy="141" rx="156" ry="6" fill="#1f222e" opacity=".08"/>${tanker('blue', 4, 4, 1.34)}${[44, 87, 189, 280].map(tyre).join('')}`,
  )
}

/** A hand that shows how to swipe to the record before and after. */
export const swipe = () =>
  svg(
    390,
    844,
    `<rect width="390" height="844" fill="#1f222e" opacity=".55"/>
<path d="M95 400h200M110 386l-16 14 16 14M280 386l16 14-16 14" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round" opacity=".7"/>
<g><animateTransform attributeName="transform" type="translate" values="70 0;-70 0;70 0" keyTimes="0;.5;1" calcMode="spline" keySplines=".4 0 .3 1;.4 0 .3 1" dur="2.4s" repeatCount="indefinite"/>${glyph('hand-pointing-up', 155, 410, 80, '#fff')}</g>
${text('左右滑动，查看上一单、下一单', 195, 540, 18, '#fff', 'text-anchor="middle"')}`,
    'xMidYMid slice',
  )

/** The ring around a driver's number in the queue. */
export const ring = () =>
  svg(
    120,
    120,
    `${shade('blue')}<circle cx="60" cy="60" r="60" fill="${tones.blue.soft}" opacity=".35"/><circle cx="60" cy="60" r="50" fill="url(#a)"/>`,
  )

/** The background of the screen that shows a QR code. */
export const tall = () =>
  svg(
    390,
    844,
    `${gradient('#2f6bff', '#6d9aff')}<rect width="390" height="844" fill="url(#a)"/><circle cx="350" cy="90" r="120" fill="#fff" opacity=".07"/><path d="M0 700C120 620 240 760 390 660v184H0z" fill="#fff" opacity=".1"/>`,
    'xMidYMin slice',
  )
