/*
 * Draws sample documents as SVG cards, with bars in place of most text. Small helpers return
 * fragments at given coordinates, and each function in `papers` joins them and passes them to
 * `paper`, which adds the card behind them. SVG paints in order, so a fragment covers those before
 * it. All coordinates refer to a card of 320 by 202.
 */
import { glyph, gradient, svg, text, tones, type Tone } from './shapes'

/* The documents that users photograph. Each has an outline of its own. */

const lines = (x: number, y: number, colour: string, ...widths: number[]) =>
  widths.map((w, i) => `<rect x="${x}" y="${y + i * 22}" width="${w}" height="8" rx="4" fill="${colour}"/>`).join('')

/**
 * The icon is 68 wide in a frame of 76, so an offset of 4 centres it.
 */
const portrait = (x: number, y: number, tone: Tone) =>
  `<rect x="${x}" y="${y}" width="76" height="96" rx="6" fill="#fff"/>${glyph('account', x + 4, y + 18, 68, tones[tone].soft)}`

/**
 * The outline is 2 wide and is drawn half outside its shape, so the inner rectangle is inset by 1
 * to keep the picture's edge from cutting it.
 */
const paper = (tone: Tone, body: string) =>
  svg(
    320,
    202,
    `${gradient('#fff', tones[tone].tint, true)}<rect width="320" height="202" rx="14" fill="${tones[tone].tint}"/>
<rect x="1" y="1" width="318" height="200" rx="13" fill="url(#a)" stroke="${tones[tone].soft}" stroke-width="2"/>${body}`,
  )

/**
 * The text is anchored by its middle at 160, half the card's width; `y` is its baseline.
 */
const title = (words: string, tone: Tone, y = 38) =>
  text(words, 160, y, 20, tones[tone].full, 'font-weight="600" letter-spacing="3" text-anchor="middle"')

/**
 * A seal is orange on every document, whatever the document's tone.
 */
const seal = (x: number, y: number) =>
  `<rect x="${x}" y="${y}" width="40" height="40" rx="4" fill="none" stroke="${tones.orange.full}" stroke-width="3" opacity=".6"/>${glyph('star', x + 8, y + 8, 24, tones.orange.full, 0.6)}`

const { soft } = tones.blue

export const papers = {
  /** The side with the portrait. */
  identity: () =>
    paper(
      'blue',
      lines(24, 34, soft, 110, 76, 132, 150) + portrait(220, 30, 'blue') + lines(24, 156, tones.blue.full, 200),
    ),

  /** The side with the emblem. */
  identityBack: () =>
    paper(
      'blue',
      `<circle cx="54" cy="52" r="29" fill="${tones.orange.tint}" stroke="${tones.orange.soft}" stroke-width="3"/>${glyph('star', 37, 35, 34, tones.orange.full)}
${text('居民身份证', 198, 50, 26, tones.blue.full, 'font-weight="600" letter-spacing="4" text-anchor="middle"')}${lines(70, 142, soft, 200, 150)}`,
    ),

  // The bars start at y 68, 90, 112 and 134. The last is 150 wide and ends at x 174, so it stays
  // clear of the seal at 248.
  businessLicence: () =>
    paper(
      'orange',
      title('营业执照', 'orange') + lines(24, 68, tones.orange.soft, 240, 190, 272, 150) + seal(248, 138),
    ),

  // The widest upper bar ends at x 194, which leaves 26 before the portrait.
  driverLicence: () =>
    paper(
      'green',
      title('驾驶证', 'green') +
        lines(24, 62, tones.green.soft, 170, 130, 160) +
        seal(24, 140) +
        lines(84, 156, tones.green.soft, 100) +
        portrait(220, 60, 'green'),
    ),

  // The portrait ends at x 100, so the bars start at 124.
  qualification: () =>
    paper(
      'amber',
      title('从业资格证', 'amber') + portrait(24, 60, 'amber') + lines(124, 70, tones.amber.soft, 170, 130, 160, 90),
    ),

  vehicleLicence: () =>
    paper(
      'cyan',
      title('行驶证', 'cyan') +
        lines(24, 62, tones.cyan.soft, 272, 200, 240) +
        seal(24, 140) +
        lines(84, 144, tones.cyan.soft, 212, 150),
    ),

  // The rules at 58, 90 and 122 split the frame into four rows of 32. The upright line stops at
  // 122, which leaves the last row undivided and without bars. A bar is 8 high, so starting 12
  // below the row's top centres it. The dashed stroke below, 16 thick, looks like a barcode.
  vehicleLicenceBack: () =>
    paper(
      'cyan',
      `<path d="M24 58h272M24 90h272M24 122h272M160 26v96" stroke="${tones.cyan.soft}" stroke-width="2"/><rect x="24" y="26" width="272" height="128" rx="4" fill="none" stroke="${tones.cyan.soft}" stroke-width="2"/>
${[38, 70, 102].map(y => lines(36, y, tones.cyan.soft, 80) + lines(172, y, tones.cyan.soft, 100)).join('')}<path d="M24 174h272" stroke="${tones.cyan.full}" stroke-width="16" stroke-dasharray="3 4 6 3 2 5" opacity=".6"/>`,
    ),

  // The vehicle icon, 72 in size, is centred in its frame of 112 by 80 by offsets of 20 and 4.
  transportPermit: () =>
    paper(
      'violet',
      `${title('道路运输证', 'violet')}<rect x="24" y="60" width="112" height="80" rx="6" fill="#fff"/>${glyph('tanker-truck', 44, 64, 72, tones.violet.soft)}${lines(156, 66, tones.violet.soft, 140, 110, 130, 90)}${lines(24, 160, tones.violet.soft, 90)}`,
    ),
}
