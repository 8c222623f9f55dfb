const size = 256

/*
 * A calm sample map. Everything is a function of the place on earth, so that neighbouring tiles meet: a river,
 * main roads that wind, and a grid of streets that shows from near.
 */

interface Line {
  /** Whether the line runs from north to south. */
  upright: boolean
  color: string
  width: number
  /** How far apart such lines lie, and how much they wind, in parts of the world's width. */
  gap: number
  wave: number
  /** The first zoom at which it shows. */
  from: number
}

const lines: Line[] = [
  { upright: false, color: '#fff', width: 3, gap: 2 ** -15, wave: 0, from: 14 },
  { upright: true, color: '#fff', width: 3, gap: 2 ** -15, wave: 0, from: 14 },
  { upright: false, color: '#b9d6f2', width: 16, gap: 2 ** -9, wave: 2 ** -12, from: 7 },
  { upright: false, color: '#fbe3a6', width: 6, gap: 2 ** -11, wave: 2 ** -14, from: 9 },
  { upright: true, color: '#fbe3a6', width: 6, gap: 2 ** -11, wave: 2 ** -14, from: 9 },
]

function draw({ upright, color, width, gap, wave }: Line, zoom: number, x: number, y: number) {
  const world = 2 ** zoom
  const [along, across] = upright ? [y, x] : [x, y]
  const paths: string[] = []
  const first = Math.floor((across / world - wave) / gap)
  const last = Math.ceil(((across + 1) / world + wave) / gap)
  for (let n = first; n <= last; n++) {
    const points: string[] = []
    for (let step = -1; step <= 17; step++) {
      const at = along + step / 16
      const bend = wave * Math.sin((at / world / gap) * 5 + n * 2.4)
      const off = ((n * gap + bend) * world - across) * size
      const on = (step / 16) * size
      points.push(upright ? `${off.toFixed(1)} ${on}` : `${on} ${off.toFixed(1)}`)
    }
    paths.push(`M${points.join('L')}`)
  }
  const breadth = width * Math.min(1, 2 ** ((zoom - 14) / 3))
  return `<path d="${paths.join('')}" fill="none" stroke="${color}" stroke-width="${breadth.toFixed(1)}"/>`
}

export function mapTile(zoom: number, x: number, y: number) {
  const drawn = lines.filter(({ from }) => zoom >= from).map(line => draw(line, zoom, x, y))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"><path fill="#eef2ea" d="M0 0h${size}v${size}H0z"/>${drawn.join('')}</svg>`
}
