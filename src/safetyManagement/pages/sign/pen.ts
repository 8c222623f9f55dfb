import { assign } from '@/utils/fields'
/*
 * Draws a line of ink: thin where the finger is fast, and broad where it is slow. Each piece is drawn over the others
 * as soon as its point is known.
 */

interface Place {
  x: number
  y: number
}
interface Point extends Place {
  /** The time in milliseconds. */
  t: number
  /** The width of the pen at this point. Undefined for the first point. */
  width?: number
  /** The straight part of the line from the last point to this one, with its width. */
  straight?: { from: Place; to: Place; width: number; isFirst: boolean }
}

const thinnest = 3
const broadest = 10
/** At this speed and above, the line is thinnest. In pixels for each millisecond. */
const fast = 1.5
/** The largest change of the width from one point to the next, as a share. */
const change = 0.2

const between = (low: number, value: number, high: number) => Math.min(Math.max(value, low), high)

function widthAt(point: Point, last: Point, before?: Point) {
  const speed = Math.hypot(point.x - last.x, point.y - last.y) / (point.t - last.t)
  const width = between(thinnest, broadest - ((broadest - thinnest) * speed) / fast, broadest)
  return last.width && before?.width ? between(last.width * (1 - change), width, last.width * (1 + change)) : width
}

/** The straight part between two points. The line is bent at both ends of it. */
function straightPart(last: Point, point: Point): NonNullable<Point['straight']> {
  const [dx, dy] = [point.x - last.x, point.y - last.y]
  const isShort = Math.abs(dx) + Math.abs(dy) <= 2
  const at = (part: number) => ({ x: last.x + part * dx, y: last.y + part * dy })
  return {
    from: at(isShort ? 0.5 : 0.3),
    to: at(isShort ? 0.5 : 0.7),
    width: ((last.width ?? point.width!) + point.width!) / 2,
    isFirst: !last.straight,
  }
}

function draw(ink: CanvasRenderingContext2D, last: Point, point: Point) {
  const [before, now] = [last.straight!, point.straight!]
  ink.lineWidth = now.width
  ink.beginPath()
  ink.moveTo(before.to.x, before.to.y)
  ink.quadraticCurveTo(last.x, last.y, now.from.x, now.from.y)
  ink.stroke()
  const { from, to, isFirst } = before
  const length = Math.hypot(to.x - from.x, to.y - from.y)
  if (isFirst || !length) return
  // each end is as broad as the bend that it joins
  const [sideX, sideY] = [(from.y - to.y) / length / 2, (to.x - from.x) / length / 2]
  ink.beginPath()
  ink.moveTo(from.x + sideX * before.width, from.y + sideY * before.width)
  ink.lineTo(to.x + sideX * now.width, to.y + sideY * now.width)
  ink.lineTo(to.x - sideX * now.width, to.y - sideY * now.width)
  ink.lineTo(from.x - sideX * before.width, from.y - sideY * before.width)
  ink.fill()
}

/** Starts a line. Returns a function that adds a point and tells whether the line shows: it does from the third on. */
export function beginStroke(ink: CanvasRenderingContext2D, color: string) {
  const points: Point[] = []
  assign(ink, { strokeStyle: color, fillStyle: color, lineCap: 'round' })
  return (x: number, y: number, t: number) => {
    const [before, last] = points.slice(-2).length === 2 ? points.slice(-2) : [undefined, points.at(-1)]
    if (last && (t <= last.t || (x === last.x && y === last.y))) return false
    const point: Point = { x, y, t }
    if (last) {
      point.width = widthAt(point, last, before)
      point.straight = straightPart(last, point)
    }
    points.push(point)
    if (points.length > 3) points.shift()
    if (!last?.straight) return false
    draw(ink, last, point)
    return true
  }
}
