const size = 256

/*
 * Draws a calm sample map. Streets, parks and rivers lie on a grid that is slightly bent. Everything is calculated from
 * the place on the earth, as a share of the world's width: so neighbouring tiles match, and a road keeps its place on
 * every zoom level.
 */

type Point = [number, number]

/** The multiples of a step between two numbers. They are the same for every tile. */
function steps(from: number, to: number, step: number) {
  const first = Math.floor(from / step)
  return Array.from({ length: Math.ceil(to / step) - first + 1 }, (_, i) => (first + i) * step)
}

const riverGap = 2 ** -7
const riverWidth = 2 ** -16

/** The course of a river. The one in Chongqing passes the harbour of the sample world. */
const river = (n: number, u: number) =>
  (n + 0.072 + 0.06 * Math.sin((u / riverGap) * 5 + n) + 0.012 * Math.sin((u / riverGap) * 37 + n)) * riverGap

/** Whether a field of the grid is a park. Parks look randomly spread. */
const isPark = (u: number, v: number) => (Math.abs(Math.sin(u * 12.9898 + v * 78.233)) * 43758.5453) % 1 < 0.06

export function mapTile(zoom: number, x: number, y: number) {
  const world = 2 ** zoom
  // without bends that are too small to see, as they would make the lines ragged
  const waves = [2 ** -5, 2 ** -9, 2 ** -13].filter(wave => wave * world > 0.5)
  const bend = (at: number, turn: number) =>
    waves.reduce((sum, wave) => sum + 0.03 * wave * Math.sin((at / wave) * 2 * Math.PI + turn), 0)

  const pixel = (at: number, tile: number) => ((at * world - tile) * size).toFixed(1)
  const line = (points: Point[]) =>
    `M${points.map(([u, v]) => `${pixel(u + bend(v, 0), x)} ${pixel(v + bend(u, 2), y)}`).join('L')}`

  // the middle of the tile on the grid, and how far the tile reaches; a bent tile needs a little more
  const [middleX, middleY] = [(x + 0.5) / world, (y + 0.5) / world]
  let [u, v] = [middleX, middleY]
  for (let n = 0; n < 20; n++) [u, v] = [middleX - bend(v, 0), middleY - bend(u, 2)]
  const reach = 1.2 / world
  const [west, east, north, south] = [u - reach, u + reach, v - reach, v + reach]

  // two streets in a tile each way; every second and every eighth is wider, and also shows on lower zoom levels
  const gap = 0.5 / world
  const along = (from: number, to: number) => steps(from, to, gap / 8)
  const streets: Record<number, string[]> = { 1: [], 2: [], 8: [] }
  const draw = (at: number, points: Point[]) =>
    streets[[8, 2, 1].find(every => Math.round(at / gap) % every === 0)!].push(line(points))
  for (const at of steps(west, east, gap))
    draw(
      at,
      along(north, south).map(v => [at, v]),
    )
  for (const at of steps(north, south, gap))
    draw(
      at,
      along(west, east).map(u => [u, at]),
    )

  const rivers = steps(north - riverGap, south, riverGap).map(at =>
    line(along(west, east).map(u => [u, river(Math.round(at / riverGap), u)])),
  )

  const parks = [2 ** -14, 2 ** -16]
    .filter(side => side * world > 0.2)
    .flatMap(side =>
      steps(west, east, side).flatMap(left =>
        steps(north, south, side)
          .filter(top => isPark(left / side, top / side))
          .map(top => {
            const [right, bottom] = [left + side, top + side]
            const parts = [0, 0.2, 0.4, 0.6, 0.8, 1].map(part => part * side)
            return line([
              ...parts.map((part): Point => [left + part, top]),
              ...parts.map((part): Point => [right, top + part]),
              ...parts.map((part): Point => [right - part, bottom]),
              ...parts.map((part): Point => [left, bottom - part]),
            ])
          }),
      ),
    )

  const stroke = (lines: string[], color: string, width: number) =>
    `<path d="${lines.join('')}" fill="none" stroke="${color}" stroke-width="${width}"/>`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">
<path d="M0 0h${size}v${size}H0z" fill="#f1f0eb"/><path d="${parks.join('')}" fill="#dcebd3"/>
${stroke(streets[1], '#fff', 2)}${stroke(streets[2], '#fff', 4)}
${zoom > 7 ? stroke(rivers, '#b9d6f2', Math.max(3, riverWidth * world * size)) : ''}${stroke(streets[8], '#f8dc9c', 5)}</svg>`
}
