import { assign } from '@/utils/fields'
/** The letters of a name on the ring of a seal, from 8 o'clock over the top to 4 o'clock. */
export function lettersOnRing(name: string) {
  const letters = [...name]
  const step = 240 / Math.max(letters.length - 1, 1)
  return {
    /** The height of the letters in px. */
    size: letters.length > 14 ? 12 : 14,
    /** The letters with their places in degrees, clockwise from 3 o'clock. */
    letters: letters.map((letter, i) => ({ letter, at: 150 + i * step })),
    /** The room for each letter in degrees. */
    step,
  }
}

const turn = (degrees: number) => (degrees * Math.PI) / 180

/** Draws the red seal of a unit, with the words below its star. */
export function createSeal(canvas: HTMLCanvasElement, unit: string, words: string) {
  const size = 125
  canvas.width = canvas.height = size * devicePixelRatio
  const pen = canvas.getContext('2d')!
  pen.scale(devicePixelRatio, devicePixelRatio)
  pen.translate(size / 2, size / 2)
  assign(pen, { strokeStyle: '#f00', fillStyle: '#f00', lineWidth: 2 })
  assign(pen, { textAlign: 'center', textBaseline: 'middle' })

  pen.arc(0, 0, 60, 0, turn(360))
  pen.stroke()

  pen.beginPath()
  for (let point = 0; point < 5; point++)
    pen.lineTo(12 * Math.sin(turn(point * 144)), -12 * Math.cos(turn(point * 144)))
  pen.closePath()
  pen.fill()
  pen.stroke()

  pen.font = '12px Helvetica, sans-serif'
  pen.fillText(words, 0, 40)

  const ring = lettersOnRing(unit)
  pen.font = `${ring.size}px Helvetica, sans-serif`
  for (const { letter, at } of ring.letters) {
    pen.save()
    pen.rotate(turn(at))
    pen.translate(52, 0)
    pen.rotate(turn(90))
    // the letters of a very long name are narrower, as on a real seal
    pen.fillText(letter, 0, 2, 50 * turn(ring.step))
    pen.restore()
  }
}
