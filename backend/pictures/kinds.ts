import { glyph, gradient, mark, shade, svg, tanker, text, tones, type Tone } from './shapes'

/* The kinds of pictures, each with an icon or a few words. Text is white on "deep" backgrounds, and dark on others. */

/** A function of the app. Users find it by its colour and its icon. */
export const tile = (tone: Tone) => (icon: string) =>
  svg(48, 48, `${shade(tone)}<rect width="48" height="48" rx="14" fill="url(#a)"/>${glyph(icon, 10, 10, 28, '#fff')}`)

/** A small icon within a line of text. */
export const icon = (tone: Tone) => (icon: string) => svg(24, 24, glyph(icon, 0, 0, 24, tones[tone].full))

/** An icon that stands out on any background. */
export const disc = (tone: Tone) => (icon: string) =>
  svg(48, 48, `${shade(tone)}<circle cx="24" cy="24" r="24" fill="url(#a)"/>${glyph(icon, 11, 11, 26, '#fff')}`)

/** Stands in for a missing photo. Screens may cut it to a circle. */
export const face = (tone: Tone) => (icon: string) => {
  const { soft, light } = tones[tone]
  return svg(
    96,
    96,
    `${gradient(soft, light)}<rect width="96" height="96" fill="url(#a)"/>${glyph(icon, 22, 22, 52, '#fff')}`,
  )
}

/** A picture above a few words, which tell that something is done, missing or needed. */
export const scene = (tone: Tone) => (icon: string) => {
  const { soft, light } = tones[tone]
  return svg(
    160,
    160,
    `${shade(tone)}<circle cx="80" cy="78" r="60" fill="${soft}" opacity=".35"/><ellipse cx="80" cy="149" rx="44" ry="5" fill="${soft}" opacity=".35"/>
<circle cx="18" cy="50" r="4" fill="${soft}"/><circle cx="142" cy="30" r="6" fill="${soft}"/><circle cx="150" cy="104" r="3" fill="${light}"/>${glyph(icon, 44, 42, 72, 'url(#a)')}`,
  )
}

/** The background of a card. Without an icon, text can cover its whole width. */
export const panel = (tone: Tone) => (icon: string) => {
  const { tint, soft, light } = tones[tone]
  return svg(
    343,
    130,
    `${gradient('#fff', tint, true)}<rect width="343" height="130" fill="${tint}"/><rect width="343" height="130" fill="url(#a)" opacity=".6"/>
<circle cx="318" cy="104" r="66" fill="${soft}" opacity=".3"/>${icon && glyph(icon, 264, 54, 64, light, 0.6)}`,
    'xMaxYMax slice',
  )
}

/** A dark background for a header, or for a card that looks like a bank card. */
export const deep = (icon: string) =>
  svg(
    390,
    170,
    `${gradient('#5b8cff', '#2f6bff', true)}<rect width="390" height="170" fill="url(#a)"/><circle cx="352" cy="34" r="84" fill="#fff" opacity=".07"/>
<path d="M0 150C90 110 150 176 250 138S350 96 390 104v66H0z" fill="#fff" opacity=".07"/>${glyph(icon, 296, 72, 72, '#fff', 0.22)}`,
    'xMaxYMax slice',
  )

/** A pale background of the same shape. */
export const pale = () =>
  svg(
    390,
    230,
    `${gradient('#d6e4ff', '#f1f6ff')}<rect width="390" height="230" fill="url(#a)"/><circle cx="352" cy="40" r="96" fill="#fff" opacity=".35"/>
<path d="M0 190C90 140 150 216 250 174S350 130 390 136v94H0z" fill="#fff" opacity=".4"/>`,
    'xMaxYMax slice',
  )

/** The background of a bar. It has one colour, so that the next picture joins on without an edge. */
export const bar = () => svg(390, 90, '<rect width="390" height="90" fill="#2f6bff"/>')

/** Continues the colour of a bar and fades into the screen. */
export const runout = () =>
  svg(390, 300, `${gradient('#2f6bff', '#2f6bff00')}<rect width="390" height="300" fill="url(#a)"/>`, 'none')

/** A soft light over the upper part of a white screen, without edges. */
export const glow = () =>
  svg(
    390,
    400,
    `<defs><radialGradient id="a"><stop stop-color="#cfdeff"/><stop offset="1" stop-color="#cfdeff" stop-opacity="0"/></radialGradient></defs>
<rect width="390" height="400" fill="#fff"/><circle cx="320" cy="170" r="170" fill="url(#a)"/><circle cx="110" cy="200" r="210" fill="url(#a)" opacity=".5"/>`,
    'xMidYMin slice',
  )

/** The upper end of a white sheet. */
export const sheen = () =>
  svg(300, 160, `${gradient('#dce8ff', '#fff')}<rect width="300" height="160" fill="url(#a)"/>`)

/** A banner with two lines of text, separated by "|". */
export const banner = (tone: Tone) => (words: string) => {
  const [first, second] = words.split('|')
  const { tint, soft, full } = tones[tone]
  return svg(
    750,
    300,
    `${gradient(tint, soft, true)}<rect width="750" height="300" fill="url(#a)"/><circle cx="640" cy="76" r="36" fill="#fff" opacity=".7"/>
<path d="M300 226C400 150 470 200 560 164S690 140 750 156v90H300z" fill="#fff" opacity=".45"/>
<path d="M0 244h750v56H0z" fill="#52617f"/><path d="M10 273h750" stroke="#fff" stroke-width="4" stroke-dasharray="36 28" opacity=".7"/>
${tanker(tone, 420, 124, 1.25)}${text(first, 44, 102, 46, '#1f222e', 'font-weight="600"')}${text(second, 44, 152, 30, '#4d5468')}<rect x="46" y="182" width="56" height="6" rx="3" fill="${full}"/>`,
  )
}

/** A word for the role or state of a person, as high as a line of text. */
export const pill = (tone: Tone) => (word: string) => {
  const width = 18 + word.length * 14
  return svg(
    width,
    22,
    `<rect x=".5" y=".5" width="${width - 1}" height="21" rx="6" fill="#fff" stroke="${tones[tone].soft}"/>${text(word, width / 2, 16, 14, tones[tone].full, 'text-anchor="middle"')}`,
  )
}

export const stamp = (tone: Tone) => (word: string) => {
  const { full } = tones[tone]
  return svg(
    120,
    120,
    `<g transform="rotate(-16 60 60)" opacity=".85"><g fill="none" stroke="${full}"><circle cx="60" cy="60" r="52" stroke-width="4"/><circle cx="60" cy="60" r="44" stroke-width="1.5"/></g>
<rect x="3" y="42" width="114" height="36" rx="6" fill="#fff" stroke="${full}" stroke-width="3"/>${text(word, 61, 69, 25, full, 'font-weight="700" text-anchor="middle" letter-spacing="2"')}</g>`,
  )
}

export const logo = () => svg(72, 72, mark)
